import { mostIds } from '../../core/lists/listFilters.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import type { LoadedList } from '../../core/lists/pageState.ts';
import type { PaymentOrder } from '../../models/orders.ts';

/** The orders of a package that `orderIds` names, or all. For very many, the bank is asked for the whole package. */
export class PackagePartBloc extends PagedListBloc<PaymentOrder> {
  private readonly wanted: ReadonlySet<number | null> | null;

  constructor(packageId: number, orderIds: readonly number[] | 'all') {
    const named = orderIds === 'all' || orderIds.length > mostIds ? undefined : orderIds;
    super(lists.orders({ packageId, orderIds: named }));
    this.wanted = orderIds === 'all' ? null : new Set(orderIds);
  }

  protected override async prepare(list: LoadedList<PaymentOrder>): Promise<LoadedList<PaymentOrder>> {
    const { wanted } = this;
    return wanted ? { ...list, items: list.items.filter(({ orderId }) => wanted.has(orderId)) } : list;
  }
}
