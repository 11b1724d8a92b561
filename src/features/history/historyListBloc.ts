import { fetchHistory } from '../../api/history.ts';
import { RestListQuery, RestPager } from '../../api/listQuery.ts';
import type { ListPage } from '../../core/lists/listAnswer.ts';
import { filterBy, sumOf } from '../../core/lists/listFilters.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { appLogger } from '../../core/log.ts';
import { send } from '../../core/rest/send.ts';
import { AmountWithCurrency } from '../../models/accounts.ts';
import type { HistoryModel } from '../../models/history.ts';

/** The operations of the account that the basic filters name. Until they do, the bank is asked for nothing. */
export class HistoryListBloc extends PagedListBloc<HistoryModel> {
  /** By day. What could not be summed is no number. */
  private sums = new Map<string | null, number>();

  constructor() {
    super(lists.history());
  }

  /** What the day's operations come to; `null` when that is unknown, or when filters hide some of them. */
  daySum(day: string | null): number | null {
    // Operations without a date may be of many days.
    const sum = (day ? this.sums.get(day) : null) ?? Number.NaN;
    return Number.isNaN(sum) ? null : sum;
  }

  protected override get isReady(): boolean {
    return (this.filterGroup('basic')?.filters.length ?? 0) > 0;
  }

  protected override clear(): void {
    this.sums = new Map();
  }

  protected override async prepare(
    page: ListPage<HistoryModel>,
    hasMore: boolean,
  ): Promise<readonly HistoryModel[]> {
    if (!this.filters.some(({ field }) => field !== 'accountId')) await this.sumDays(page, hasMore);
    return page.items;
  }

  private async sumDays({ items, isWhole }: ListPage<HistoryModel>, hasMore: boolean): Promise<void> {
    const { sums } = this;
    const summedBefore = new Set(sums.keys());
    for (const { documentDate: day, amount } of items) {
      if (summedBefore.has(day)) continue;
      sums.set(day, (sums.get(day) ?? 0) + (isWhole ? (amount ?? Number.NaN) : Number.NaN));
    }
    // The oldest day may go on on the next page.
    const oldest = [...sums.keys()].at(-1);
    if (!hasMore || !oldest || summedBefore.has(oldest)) return;
    // Like the pages, only the first one is kept.
    sums.set(oldest, await this.askForSum(oldest, summedBefore.size === 0));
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
