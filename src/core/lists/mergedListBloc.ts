import { HoldingBloc } from '../bloc/blocBase.ts';
import { RestResponseCache } from '../rest/cache.ts';
import type { PagedListBloc } from './pagedListBloc.ts';
import {
  type PageState,
  PageStateContent,
  PageStateError,
  PageStateLoading,
  PageStateNoContent,
  PageStateOutdated,
} from './pageState.ts';

/** What merging needs of a `PagedListBloc`: so a list of news fits where one of news or messages is wanted. */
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
  /** The lists whose next page is needed to know which item comes next. */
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
  async loadNextPageIfAllowed(): Promise<void> {
    // The lists that are not asked would keep what they hold of another profile.
    if (!RestResponseCache.isSessionOf(this.session)) await this.reload();
    else await Promise.all(this.merge().awaited.map((list) => list.loadNextPageIfAllowed()));
  }

  /** Asks for more, or again for what failed; what is on its way goes on. */
  async loadNextPage(): Promise<void> {
    const failed = this.lists.filter(({ currentState }) => currentState instanceof PageStateError);
    if (failed.length === 0 || !RestResponseCache.isSessionOf(this.session))
      await this.loadNextPageIfAllowed();
    else await Promise.all(failed.map((list) => list.loadNextPage()));
  }

  /** Asks anew for all that is shown, which stays until the answers are there. */
  async reload(): Promise<void> {
    this.session = RestResponseCache.now;
    await Promise.all(this.lists.map((list) => list.reload()));
  }

  private show(): void {
    const { items, awaited } = this.merge();
    const states = this.lists.map(({ currentState }) => currentState);
    const hasMore = awaited.length > 0;
    const list = { items, rows: items, hasMore, count: null, sums: [] };
    const outdated = states.find((state) => state instanceof PageStateOutdated);
    const failed = states.find((state) => state instanceof PageStateError);
    if (outdated) this.addState(new PageStateOutdated(list, outdated.message));
    else if (failed) this.addState(new PageStateError(list, failed.message));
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
