import { lists } from '../../core/lists/lists.ts';
import { type TranslateKeys, translate } from '../../core/translate.ts';
import type { PaymentPackage } from '../../models/orders.ts';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { TransactionDatesView } from '../../ui/details/TransactionDatesView.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { orderStatusColour, packageStatusIcon } from '../../ui/marks/orderStatus.ts';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { useCurrentItem } from '../lists/useCurrentItem.ts';
import { packageActions } from './packageActions.tsx';

const types: Readonly<Record<number, TranslateKeys>> = {
  1: 'package_type_standard',
  2: 'package_type_payroll',
};

function packageTypeLabel(type: number | null): string {
  const key = types[type ?? 0];
  return key ? translate(key) : '';
}

/** Several orders that are signed and carried out together. */
export function PackageDetailsScreen({ item: listed }: { item: PaymentPackage }) {
  const item = useCurrentItem(listed, 'packageId', lists.package);
  const { status, name, amount, currency, creationDate, statusName, ordersCount, packageId, type } = item;
  return (
    <ScreenFrame title={translate('view_package_details_app_bar_label')}>
      <DetailsAmountHeader
        title={name}
        icon={<AppIconView name={packageStatusIcon(status)} colour={orderStatusColour(status)} size={50} />}
        amount={amount}
        currency={currency}
      />
      <ProductActionsBar inDetails list={packageActions} item={item} />
      <DetailsSection title={translate('widget_operation_details_transaction_label')}>
        <TransactionDatesView date={creationDate} status={statusName} />
        <DetailsPair>
          <LabelValueRow
            label={translate('view_package_details_orders_count')}
            value={String(ordersCount ?? '')}
          />
          <LabelValueRow
            label={translate('view_package_details_package_number')}
            value={String(packageId ?? '')}
            align="end"
          />
        </DetailsPair>
        <LabelValueRow
          label={translate('view_package_details_package_type')}
          value={packageTypeLabel(type)}
        />
      </DetailsSection>
    </ScreenFrame>
  );
}
