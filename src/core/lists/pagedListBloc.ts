import type { RestFilter, RestListQuery } from '../../api/listQuery.ts';
import { rewsPath, rewsResources } from '../../models/rews.ts';
import { encodeJson } from '../../registry/json.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { LoadingBloc } from '../bloc/loadingBloc.ts';
import { appLogger } from '../log.ts';
import { RestResponseCache } from '../rest/cache.ts';
import { AclService } from '../rights/aclService.ts';
import { watchResources } from '../session/rewsService.ts';
import { emptyPage, type ListPage, sendForList } from './listAnswer.ts';
import { buildFilters, buildQuery, type ListDefinition } from './listDefinition.ts';
import type { FilterGroup, ListQuery } from './listFilters.ts';
import {
  type LoadedList,
  nothingYet,
  type PageState,
  PageStateContent,
  PageStateError,
  PageStateLoading,
  PageStateNoContent,
} from './pageState.ts';

/** The bank announces changes of these; what was kept of other paths may be old. */
const announcedPaths = new Set(rewsResources.map(rewsPath));

/**
 * Shows one list of the bank, page by page. The last row of its view asks for each page, the first included,
 * with `loadNextPageIfAllowed`.
 */
export class PagedListBloc<T extends object> extends LoadingBloc<PageState<T>> {
  private readonly groups: Map<string, ListQuery>;
  private session = RestResponseCache.now;

  constructor(protected readonly definition: ListDefinition<T>) {
    super();
    const { groups = {}, watches } = definition;
    this.groups = new Map(Object.entries(groups));
    if (watches) this.owns(watchResources(watches, () => this.reload()));
  }

  /** Whether the view has a last row that asks for the next page. */
  get canRequestNextPage(): boolean {
    return this.isReady && (this.currentState?.list.hasMore ?? true);
  }

  /** Does nothing while a page is on its way, and after a failure: then the customer decides. */
  async loadNextPageIfAllowed(): Promise<void> {
    const state = this.currentState;
    const isWaiting = state instanceof PageStateLoading || state instanceof PageStateError;
    if (!isWaiting && this.canRequestNextPage) await this.loadNextPage();
  }

  /** Also asks again for the page that failed. A second call takes the place of the first. */
  async loadNextPage(): Promise<void> {
    // What came in an earlier session belongs to another profile.
    if (!RestResponseCache.isSessionOf(this.session)) await this.restart();
    else await this.load(this.currentState?.list ?? nothingYet);
  }

  /** Starts anew with what the bank holds now. A second call takes the place of the first. */
  reload(): Promise<void> {
    return this.restart({ afresh: true });
  }

  filterGroup(group: FilterGroup): ListQuery | null {
    return this.groups.get(group) ?? null;
  }

  /** Starts anew when the list then asks for something else. */
  setFilterGroup(group: FilterGroup, query: ListQuery): void {
    const before = this.queryText;
    this.groups.set(group, query);
    if (this.queryText !== before) void this.restart();
  }

  override toString(): string {
    return `${this.constructor.name}{${this.definition.items}}`;
  }

  /** False while the list does not know yet what to ask for. */
  protected get isReady(): boolean {
    return true;
  }

  /** The list's own filters and those that the customer chose. */
  protected get filters(): RestFilter[] {
    return buildFilters(this.definition, [...this.groups.values()]);
  }

  /** Asks for all that the list shows, in its order and without pages. */
  protected get wholeQuery(): RestListQuery {
    return buildQuery({ ...this.definition, pageSize: null }, [...this.groups.values()], 1);
  }

  /** Completes the items of a page before they show. */
  protected async prepare(page: ListPage<T>, _hasMore: boolean): Promise<readonly T[]> {
    return page.items;
  }

  /** Forgets what `prepare` worked out from earlier pages. */
  protected clear(): void {}

  private get queryText(): string {
    return encodeJson(buildQuery(this.definition, [...this.groups.values()], 1));
  }

  private restart({ afresh = false } = {}): Promise<void> {
    this.session = RestResponseCache.now;
    this.clear();
    return this.load(nothingYet, afresh);
  }

  private async load(loaded: LoadedList<T>, afresh = false): Promise<void> {
    if (!this.isReady) return;
    if (this.currentState instanceof PageStateLoading)
      appLogger().info(`Cancelling ongoing request from ${this}`);
    this.addState(new PageStateLoading(loaded));
    await this.loadNewest(
      'loadNextPage',
      async (isNewest) => {
        const page = await this.fetchPage(loaded.pages + 1, afresh);
        return isNewest() ? this.showPage(loaded, page) : null;
      },
      (message) => new PageStateError(loaded, message),
    );
  }

  private async fetchPage(number: number, afresh: boolean): Promise<ListPage<T>> {
    const { rights, request: describe } = this.definition;
    if (rights && !(await blocProvider.get(AclService).checkAccessAll(rights)))
      throw new Error('Wygląda na to, że nie masz uprawnień, aby wyświetlić te dane.');
    const request = describe(buildQuery(this.definition, [...this.groups.values()], number));
    if (afresh) RestResponseCache.invalidateResource(request.path);
    // A list opens with what was kept of it; the rest of a long one would only fill the memory.
    request.setCacheEnabled(number === 1 && announcedPaths.has(request.path));
    appLogger().info(`Requesting page ${number} of ${this}`);
    return (await sendForList(request, this.definition)) ?? emptyPage;
  }

  private async showPage(loaded: LoadedList<T>, page: ListPage<T>): Promise<PageState<T>> {
    const pages = loaded.pages + 1;
    const { pageSize } = this.definition;
    // A bank that does not count may have more as long as its pages are full.
    const isFull = page.items.length === pageSize;
    const hasMore = !!pageSize && (page.count === null ? isFull : pages * pageSize < page.count);
    const items = [...loaded.items, ...(await this.prepare(page, hasMore))];
    // A list that has become shorter meanwhile ends with an empty answer.
    const { count, sums } = page.count === 0 ? loaded : page;
    const list = { items, pages, hasMore, count: count ?? items.length, sums };
    return items.length > 0 || hasMore ? new PageStateContent(list) : new PageStateNoContent(list);
  }
}
