import { lists } from '../../core/lists/lists.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import { ExtendedPaymentOrder } from '../../models/orders.ts';
import type { StatusGroup } from '../lists/statusTabs.ts';
import { type StatusUpdates, useSigned } from '../payments/statusUpdates.ts';
import { CurrentItemsBox } from './CurrentItemsBox.tsx';
import { OrderGroupScreen } from './OrderGroupScreen.tsx';
import { OrderRow } from './OrderRow.tsx';

interface CurrentOrdersBoxProps {
  group: StatusGroup;
  statusUpdates?: StatusUpdates;
}

/** The latest orders of a group. */
export function CurrentOrdersBox({ group, statusUpdates }: CurrentOrdersBoxProps) {
  const { statusIds } = group;
  return (
    <CurrentItemsBox
      definition={lists.currentOrders(statusIds)}
      id="orderId"
      signed={useSigned(statusUpdates, ExtendedPaymentOrder, statusIds)}
      title={translate('view_payment_list_payments_summary_title')}
      caption={translate('view_payment_list_payments_summary_label')}
      empty={{
        header: translate('view_payment_list_payments_no_content_title'),
        body: translate('view_payment_list_payments_no_content_label'),
      }}
      onOpenAll={() => void pushScreen(<OrderGroupScreen group={group} />)}
    >
      {(order) => <OrderRow key={order.orderId} order={order} />}
    </CurrentItemsBox>
  );
}
