import { HoldingBloc } from '../bloc/blocBase.ts';
import { RestResponseCache } from '../rest/cache.ts';
import type { PagedListBloc } from './pagedListBloc.ts';
import {
  type PageState,
  PageStateContent,
  PageStateError,
  PageStateLoading,
  PageStateNoContent,
} from './pageState.ts';

/** Lists of different items fit where one of all their kinds is wanted. */
export type ChildList<T extends object> = Pick<
  PagedListBloc<T>,
  | 'currentState'
  | 'stateStream'
  | 'canRequestNextPage'
  | 'loadNextPageIfAllowed'
  | 'loadNextPage'
  | 'reload'
  | 'dispose'
>;

interface Merged<T extends object> {
  items: T[];
  /** How it goes on is known only when these have brought their next page. */
  awaited: ChildList<T>[];
}

/**
 * Shows several lists as one, newest first, as each of them has to come already. Of two items of the same moment
 * the one of the earlier list stands first. The lists belong to this bloc and end with it.
 */
export class MergedListBloc<T extends object> extends HoldingBloc<PageState<T>> {
  private session = RestResponseCache.now;

  constructor(
    private readonly lists: readonly ChildList<T>[],
    /** An item without a date stays behind the one before it in its own list. */
    private readonly dateOf: (item: T) => Date | null,
  ) {
    super();
    for (const list of lists) {
      this.owns(list);
      this.owns(list.stateStream.subscribe(() => this.show()));
    }
  }

  /** Whether the view has a last row that asks for more. */
  get canRequestNextPage(): boolean {
    return this.currentState?.list.hasMore ?? true;
  }

  /** Asks only the lists without whose next page nothing more can be shown. */
  loadNextPageIfAllowed(): Promise<void> {
    return this.ask((list) => list.loadNextPageIfAllowed());
  }

  /** Also asks again for the pages that failed; those on their way go on. */
  loadNextPage(): Promise<void> {
    return this.ask((list) =>
      list.currentState instanceof PageStateError ? list.loadNextPage() : list.loadNextPageIfAllowed(),
    );
  }

  /** Starts anew with what the bank holds now. */
  async reload(): Promise<void> {
    this.session = RestResponseCache.now;
    await Promise.all(this.lists.map((list) => list.reload()));
  }

  private async ask(load: (list: ChildList<T>) => Promise<void>): Promise<void> {
    // The lists that are not asked would keep what they hold of another profile.
    if (!RestResponseCache.isSessionOf(this.session)) await this.reload();
    else await Promise.all(this.merge().awaited.map(load));
  }

  private show(): void {
    const { items, awaited } = this.merge();
    const total = (of: 'pages' | 'count') =>
      this.lists.reduce((sum, { currentState }) => sum + (currentState?.list[of] ?? 0), 0);
    const hasMore = awaited.length > 0;
    const list = { items, hasMore, pages: total('pages'), count: total('count'), sums: [] };
    const states = awaited.map(({ currentState }) => currentState);
    const failed = states.find((state) => state instanceof PageStateError);
    if (failed) this.addState(new PageStateError(list, failed.message));
    else if (states.some((state) => state instanceof PageStateLoading))
      this.addState(new PageStateLoading(list));
    else if (items.length > 0 || hasMore) this.addState(new PageStateContent(list));
    else this.addState(new PageStateNoContent(list));
  }

  /** Merges anew each time, so that a list that starts again leaves nothing to put right. */
  private merge(): Merged<T> {
    const queues = this.lists.map((list) => ({
      list,
      rows: (list.currentState?.list.items ?? []).map((item) => ({
        item,
        time: this.dateOf(item)?.getTime() ?? Number.POSITIVE_INFINITY,
      })),
    }));
    const items: T[] = [];
    for (;;) {
      const awaited = queues.filter(({ list, rows }) => rows.length === 0 && list.canRequestNextPage);
      const [first, ...others] = queues.filter(({ rows }) => rows.length > 0);
      if (awaited.length > 0 || !first) return { items, awaited: awaited.map(({ list }) => list) };
      const newest = others.reduce(
        (one, other) => (other.rows[0]!.time > one.rows[0]!.time ? other : one),
        first,
      );
      items.push(newest.rows.shift()!.item);
    }
  }
}
