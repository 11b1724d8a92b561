/*
 * Shows the standing orders of one status group as a paged list and opens an order when its row is
 * pressed. The group's status ids go into the list definition, so the choice of orders is made by
 * the list that the bloc loads and not by filtering here. PagedListBody then turns each loaded
 * order into a StandingOrderRow.
 */
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { StandingOrder } from '../../models/standingOrders.ts';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { orderStatusIcon } from '../../ui/marks/orderStatus.ts';
import { OrderListTile } from '../../ui/rows/OrderListTile.tsx';
import type { StatusGroup } from '../lists/statusTabs.ts';
import { StandingOrderDetailsScreen } from './StandingOrderDetailsScreen.tsx';

export function StandingOrderListView({ group }: { group: StatusGroup }) {
  const orders = useOwnBloc(() => new PagedListBloc(lists.standingOrders(group.statusIds)));
  return (
    <PagedListBody
      bloc={orders}
      rowHeight={105}
      noContent={{
        header: translate('view_payment_standing_list_category_no_content_header'),
        body: translate('view_payment_standing_list_category_no_content_body'),
      }}
    >
      {(order) => <StandingOrderRow order={order} />}
    </PagedListBody>
  );
}

/**
 * The numeric status id chooses the icon and also goes to the tile beside the status text, so both
 * must come from the same order. A press passes on the order as listed, and the details screen
 * draws from that object.
 */
function StandingOrderRow({ order }: { order: StandingOrder }) {
  const { recipient, title, orderStatusId, status, creationDate, amount, currency } = order;
  return (
    <OrderListTile
      icon={orderStatusIcon(orderStatusId)}
      title={recipient}
      subtitle={title}
      statusId={orderStatusId}
      status={status}
      creationDate={creationDate}
      amount={amount}
      currency={currency}
      onPress={() => void pushScreen(<StandingOrderDetailsScreen order={order} />)}
    />
  );
}
