import { pushScreen } from '../../core/navigation/navigation.ts';
import type { PaymentPackage } from '../../models/orders.ts';
import { packageStatusIcon } from '../../ui/marks/orderStatus.ts';
import { OrderListTile } from '../../ui/rows/OrderListTile.tsx';
import { PackageDetailsScreen } from './PackageDetailsScreen.tsx';

/** One package in a list. */
export function PackageRow({ item }: { item: PaymentPackage }) {
  const { status, name, statusName, creationDate, amount, currency } = item;
  return (
    <OrderListTile
      icon={packageStatusIcon(status)}
      title={name}
      statusId={status}
      status={statusName}
      creationDate={creationDate}
      amount={amount}
      currency={currency}
      onPress={() => void pushScreen(<PackageDetailsScreen item={item} />)}
    />
  );
}
