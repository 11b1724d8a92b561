import type { AmountWithCurrency } from '../../models/accounts.ts';
import { BlocState } from '../bloc/blocBase.ts';
import type { Rows } from './rows.ts';

/** What a list has received so far. */
export interface LoadedList<T> {
  readonly items: readonly T[];
  /** What the bank has sent, before any of it was completed or left out. */
  readonly rows: Rows<T>;
  readonly hasMore: boolean;
  /** How many items the bank holds under the same filters; `null` when it does not say. */
  readonly count: number | null;
  /** What all of these come to, by currency; only some lists are summed. */
  readonly sums: readonly AmountWithCurrency[];
  /** The sum of the last day that shows, including its items that are not loaded yet; only some lists ask for it. */
  readonly lastDaySum?: number;
  /** The text that it was searched for; only some lists are searched here. */
  readonly searched?: string;
}

export const nothingYet: LoadedList<never> = { items: [], rows: [], hasMore: true, count: null, sums: [] };

/** Where a list stands. Every state carries what was loaded before: a page that fails takes nothing away. */
export abstract class PageState<T = unknown> extends BlocState {
  constructor(readonly list: LoadedList<T>) {
    super();
  }
}

/** The next page is on its way, or all of what is shown. */
export class PageStateLoading<T = unknown> extends PageState<T> {}

export class PageStateContent<T = unknown> extends PageState<T> {}

/** The bank holds nothing for this list. */
export class PageStateNoContent<T = unknown> extends PageState<T> {}

/** The next page failed; the customer can ask for it again. */
export class PageStateError<T = unknown> extends PageState<T> {
  constructor(
    list: LoadedList<T>,
    readonly message: string,
  ) {
    super(list);
  }
}

/** Asking anew failed: the rows are as they were before, and may be out of date. */
export class PageStateOutdated<T = unknown> extends PageStateError<T> {}
