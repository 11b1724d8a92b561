import { RestListQuery, RestPager, RestSummaryItem } from '../../api/listQuery.ts';
import { fetchOrders } from '../../api/orders.ts';
import { ValueBloc } from '../../core/bloc/loadingBloc.ts';
import { filterById, groupedBy, sumOf } from '../../core/lists/listFilters.ts';
import { send } from '../../core/rest/send.ts';
import { watchResources } from '../../core/session/rewsService.ts';
import { PackageSummaryItem } from '../../models/orders.ts';

/** How many orders a package holds, and what they come to in each currency. */
export class PackageOrdersSummaryBloc extends ValueBloc<readonly PackageSummaryItem[]> {
  constructor(private readonly packageId: number) {
    super();
    this.owns(watchResources(['orders', 'ordersPackages'], () => this.refreshValue(() => this.fetch())));
  }

  fetchSummary(): Promise<void> {
    return this.loadValue(() => this.fetch());
  }

  private async fetch(): Promise<PackageSummaryItem[] | null> {
    const query = new RestListQuery({
      filters: [filterById('packageId', this.packageId)],
      summary: [
        sumOf('totalAmount'),
        groupedBy('currency'),
        new RestSummaryItem({ field: 'orderId', header: '', operator: 'count' }),
      ],
      pager: new RestPager({ page: 1, size: 0 }),
    });
    const { data, isNoContent } = await send(fetchOrders(query).setCacheEnabled(false));
    if (isNoContent) return null;
    const rows = (data?.summary ?? []).filter((row) => row instanceof Map);
    return rows.length > 0 ? rows.map(PackageSummaryItem.fromSummary) : null;
  }
}
