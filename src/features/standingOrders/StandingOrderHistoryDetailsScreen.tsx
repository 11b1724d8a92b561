/*
 * Shows a single past payment of a standing order: header, actions, type and date, then the paying
 * and the receiving account. It works from the item it is handed, which the history list passes on
 * when a row is pressed. The account bloc adds a name for the receiving account, and the actions
 * bar gets the same item, so an action concerns the payment on display.
 */
import { translate } from '../../core/translate.ts';
import type { StandingOrderHistoryItem } from '../../models/standingOrders.ts';
import { AmountDirectionIcon } from '../../ui/amounts/AmountDirectionIcon.tsx';
import { AccountNumberTile } from '../../ui/details/AccountNumberTile.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { TransactionTypeView } from '../../ui/details/TransactionTypeView.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { removeLineBreaks } from '../../ui/format/texts.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { accountBloc } from '../accounts/accountBloc.ts';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { standingOrderHistoryActions } from './standingOrderActions.tsx';

/** One payment that a standing order has brought about. */
export function StandingOrderHistoryDetailsScreen({ item }: { item: StandingOrderHistoryItem }) {
  // The amount is read once for two uses: the header prints it, and AmountDirectionIcon chooses
  // its look from it. The two account numbers feed the "from" and "to" tiles.
  const { amount, beneficiaryNrb, senderNrb } = item;
  // The name in the header is looked up by beneficiaryNrb; with no such number the lookup is
  // skipped. Line breaks are taken out of the title before it becomes the subtitle.
  return (
    <ScreenFrame title={translate('view_history_details_app_bar_title')}>
      <DetailsAmountHeader
        title={item.recipient}
        subtitle={removeLineBreaks(item.title)}
        icon={<AmountDirectionIcon amount={amount} size={50} />}
        amount={amount}
        currency={item.currency}
        accountName={beneficiaryNrb && accountBloc().accountName({ nrb: beneficiaryNrb })}
      />
      <ProductActionsBar inDetails list={standingOrderHistoryActions} item={item} />
      <DetailsSection title={translate('widget_operation_details_transaction_label')}>
        <TransactionTypeView operationType={item.operationType} transferType={item.transferType} />
        <LabelValueRow
          label={translate('view_history_details_date')}
          value={formatDateText(item.operationDate)}
        />
      </DetailsSection>
      <DetailsSection title={translate('widget_operation_details_account_from')}>
        <AccountNumberTile owner={item.payerName} number={senderNrb} />
      </DetailsSection>
      <DetailsSection title={translate('widget_operation_details_account_to')}>
        <AccountNumberTile owner={item.beneficiary} number={beneficiaryNrb} />
      </DetailsSection>
    </ScreenFrame>
  );
}
