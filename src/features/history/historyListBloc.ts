import { fetchHistory } from '../../api/history.ts';
import { RestListQuery, RestPager } from '../../api/listQuery.ts';
import { pageSize } from '../../core/lists/listDefinition.ts';
import { filterBy, sumOf } from '../../core/lists/listFilters.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import type { LoadedList } from '../../core/lists/pageState.ts';
import { appLogger } from '../../core/log.ts';
import { send } from '../../core/rest/send.ts';
import { AmountWithCurrency } from '../../models/accounts.ts';
import type { HistoryModel } from '../../models/history.ts';
import { daySum } from './daySum.ts';

/** The operations of the account that the basic filters name. Until they do, the bank is asked for nothing. */
export class HistoryListBloc extends PagedListBloc<HistoryModel> {
  constructor() {
    super(lists.history());
  }

  /** What the day's operations come to; `null` when that is unknown, or when filters hide some of them. */
  daySum(day: string | null): number | null {
    const list = this.currentState?.list;
    return list && this.showsWholeDays ? daySum(list, day) : null;
  }

  protected override get isReady(): boolean {
    return (this.filterGroup('basic')?.filters.length ?? 0) > 0;
  }

  private get showsWholeDays(): boolean {
    return this.filters.every(({ field }) => field === 'accountId');
  }

  protected override async prepare(list: LoadedList<HistoryModel>): Promise<LoadedList<HistoryModel>> {
    const lastDay = list.items.at(-1)?.documentDate;
    if (!list.hasMore || !lastDay || !this.showsWholeDays) return list;
    // Like the pages, only the first one is kept.
    const isFirst = list.rows.length <= pageSize;
    return { ...list, lastDaySum: await this.askForSum(lastDay, isFirst) };
  }

  private async askForSum(day: string, isKept: boolean): Promise<number> {
    try {
      const query = new RestListQuery({
        filters: [...this.filters, filterBy('documentDate', '=', day)],
        summary: [sumOf('amount')],
        pager: new RestPager({ page: 1, size: 0 }),
      });
      const { data } = await send(fetchHistory(query).setCacheEnabled(isKept));
      return AmountWithCurrency.fromSummary(data?.summary?.[0] ?? new Map(), 'amount').amount!;
    } catch (error) {
      appLogger().warning('Error while _updateLastBalance()', error);
      return Number.NaN;
    }
  }
}
