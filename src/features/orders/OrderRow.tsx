import { pushScreen } from '../../core/navigation/navigation.ts';
import type { PaymentOrder } from '../../models/orders.ts';
import { orderStatusIcon } from '../../ui/marks/orderStatus.ts';
import { OrderListTile } from '../../ui/rows/OrderListTile.tsx';
import { OrderDetailsScreen } from './OrderDetailsScreen.tsx';

interface OrderRowProps {
  order: PaymentOrder;
  /** Why the bank cannot carry the order out, `null` where it does not say. Such an order offers no actions. */
  reason?: string | null;
}

/** One order in a list. */
export function OrderRow({ order, reason }: OrderRowProps) {
  const { orderStatusId, recipient, title, status, creationDate, amount, currency } = order;
  return (
    <OrderListTile
      icon={orderStatusIcon(orderStatusId)}
      title={recipient}
      subtitle={title}
      reason={reason}
      statusId={orderStatusId}
      status={status}
      creationDate={creationDate}
      amount={amount}
      currency={currency}
      onPress={() => void pushScreen(<OrderDetailsScreen order={order} showActions={reason === undefined} />)}
    />
  );
}
