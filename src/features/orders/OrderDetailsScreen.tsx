import { lists } from '../../core/lists/lists.ts';
import { translate } from '../../core/translate.ts';
import { orderTypes, type PaymentOrder } from '../../models/orders.ts';
import { AccountNumberTile } from '../../ui/details/AccountNumberTile.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatTitleLines, removeLineBreaks } from '../../ui/format/texts.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { orderStatusColour, orderStatusIcon } from '../../ui/marks/orderStatus.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { useCurrentItem } from '../lists/useCurrentItem.ts';
import { orderKindOf } from '../transfers/transferKinds.tsx';
import { OrderTransaction } from './OrderTransaction.tsx';
import { orderActions } from './orderActions.tsx';

interface OrderDetailsScreenProps {
  order: PaymentOrder;
  /** False where the order cannot be carried out. */
  showActions?: boolean;
}

/** One transfer that the bank has on file, of any kind. */
export function OrderDetailsScreen({ order: listed, showActions = true }: OrderDetailsScreenProps) {
  const order = useCurrentItem(listed, 'orderId', lists.order);
  const { orderStatusId: status, orderType, senderNrb } = order;
  const recipientName = formatTitleLines(order.recipientName);
  const accountName = senderNrb && accountBloc().accountName({ nrb: senderNrb });
  return (
    <ScreenFrame title={translate('view_payment_details_app_bar_label')}>
      <DetailsAmountHeader
        title={recipientName}
        subtitle={removeLineBreaks(order.title)}
        icon={<AppIconView name={orderStatusIcon(status)} colour={orderStatusColour(status)} size={50} />}
        amount={order.amount}
        currency={order.currency}
        accountName={accountName}
      />
      {showActions && orderKindOf(order) && <ProductActionsBar inDetails list={orderActions} item={order} />}
      <OrderTransaction order={order} />
      <DetailsSection title={translate('widget_operation_details_account_from')}>
        <AccountNumberTile owner={order.payerName} accountName={accountName} number={senderNrb} />
      </DetailsSection>
      <DetailsSection title={translate('widget_operation_details_account_to')}>
        <AccountNumberTile
          owner={recipientName}
          address={removeLineBreaks(order.recipientAddress)}
          number={order.recipientNrb}
          bank={orderType === orderTypes.foreign ? order.foreignBankName : order.recipientBank}
        />
      </DetailsSection>
      {orderType === orderTypes.foreign && <ForeignBankView order={order} />}
    </ScreenFrame>
  );
}

function ForeignBankView({ order }: { order: PaymentOrder }) {
  return (
    <DetailsSection title={translate('widget_operation_details_bank_foreign_label')}>
      <LabelValueRow
        label={translate('widget_operation_details_bank_foreign_country_name')}
        value={order.foreignCountryName}
      />
      <LabelValueRow
        label={translate('widget_operation_details_bank_foreign_bic')}
        value={order.foreignBic}
      />
      <LabelValueRow
        label={translate('widget_operation_details_bank_foreign_bank_address')}
        value={order.foreignBankAddress}
      />
    </DetailsSection>
  );
}
