import type { ListPage } from '../../core/lists/listAnswer.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import type { CardHistoryItem } from '../../models/cards.ts';

/** The operations of a card, with what each day comes to. */
export class CardHistoryListBloc extends PagedListBloc<CardHistoryItem> {
  /** By day. What could not be summed is no number. */
  private sums = new Map<string | null, number>();
  /** The day that may go on on the next page. */
  private openDay: string | null = null;

  constructor(cardId: number) {
    super(lists.cardHistory(cardId));
  }

  /** `null` until all of the day's operations are there, and when filters hide some of them. */
  daySum(day: string | null): number | null {
    // Operations without a date may be of many days.
    const sum = (day ? this.sums.get(day) : null) ?? Number.NaN;
    return Number.isNaN(sum) || day === this.openDay ? null : sum;
  }

  protected override clear(): void {
    this.sums = new Map();
    this.openDay = null;
  }

  protected override async prepare(
    { items, isWhole }: ListPage<CardHistoryItem>,
    hasMore: boolean,
  ): Promise<readonly CardHistoryItem[]> {
    if (this.filters.length > 1) return items;
    for (const { documentDate: day, amount } of items)
      this.sums.set(day, (this.sums.get(day) ?? 0) + (isWhole ? (amount ?? Number.NaN) : Number.NaN));
    this.openDay = hasMore ? (items.at(-1)?.documentDate ?? null) : null;
    return items;
  }
}
