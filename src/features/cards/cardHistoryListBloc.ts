import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import type { CardHistoryItem } from '../../models/cards.ts';
import { daySum } from '../history/daySum.ts';

/** The operations of a card, with what each day comes to. */
export class CardHistoryListBloc extends PagedListBloc<CardHistoryItem> {
  constructor(cardId: number) {
    super(lists.cardHistory(cardId));
  }

  /** `null` until all of the day's operations are there, and when filters hide some of them. */
  daySum(day: string | null): number | null {
    const list = this.currentState?.list;
    return list && this.filters.length === 1 ? daySum(list, day) : null;
  }
}
