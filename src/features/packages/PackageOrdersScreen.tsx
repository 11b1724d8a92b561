import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { translate } from '../../core/translate.ts';
import type { PaymentPackage } from '../../models/orders.ts';
import { SearchField } from '../../ui/fields/SearchField.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { OrderSearchForm } from '../lists/filterForms.ts';
import { OrderRow } from '../orders/OrderRow.tsx';
import { PackageOrdersSummaryPanel } from './PackageOrdersSummaryPanel.tsx';

/** The orders of one package; what they come to and what can be done with them stays below. */
export function PackageOrdersScreen({ item }: { item: PaymentPackage }) {
  const packageId = item.packageId!;
  const orders = useOwnBloc(() => new PagedListBloc(lists.packageOrders(packageId)));
  const form = useOwnBloc(() => new OrderSearchForm(orders));
  return (
    <ScreenFrame
      title={translate('view_package_payments_app_bar_label', { number: packageId })}
      footer={<PackageOrdersSummaryPanel item={item} />}
    >
      <SearchField control={form.controls.search} />
      <PagedListBody bloc={orders} rowHeight={105}>
        {(order) => <OrderRow order={order} />}
      </PagedListBody>
    </ScreenFrame>
  );
}
