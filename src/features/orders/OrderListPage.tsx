import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { translate } from '../../core/translate.ts';
import type { StatusGroup } from '../lists/statusTabs.ts';
import { OrderListFilterBar } from './OrderListFilterBar.tsx';
import { OrderRow } from './OrderRow.tsx';
import { PaymentListAdvancedFiltersScreen } from './PaymentListAdvancedFiltersScreen.tsx';
import { SummedList } from './SummedList.tsx';

/** All orders of a group, with what they come to. */
export function OrderListPage({ group }: { group: StatusGroup }) {
  const { statusIds, extraFilters } = group;
  const orders = useOwnBloc(
    () => new PagedListBloc(lists.orders({ statuses: statusIds, filters: extraFilters })),
  );
  return (
    <>
      <OrderListFilterBar
        list={orders}
        field="orderStatusId"
        statuses={statusIds}
        filters={<PaymentListAdvancedFiltersScreen orders={orders} />}
      />
      <SummedList
        bloc={orders}
        title={translate('view_payment_list_payments_summary_title')}
        caption={translate('view_payment_list_payments_summary_label')}
      >
        {(order) => <OrderRow order={order} />}
      </SummedList>
    </>
  );
}
