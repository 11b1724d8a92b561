import { HoldingBloc } from '../../core/bloc/blocBase.ts';
import { lists } from '../../core/lists/lists.ts';
import type { ChildList } from '../../core/lists/mergedListBloc.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import {
  type PageState,
  PageStateContent,
  PageStateError,
  PageStateLoading,
  PageStateNoContent,
  PageStateOutdated,
} from '../../core/lists/pageState.ts';
import { orderTypes } from '../../models/orders.ts';
import type { Recipient } from '../../models/recipients.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';

const { domestic, tax, foreign, phone } = orderTypes;
export const allRecipientTypes: readonly number[] = [domestic, tax, foreign, phone];

interface Source {
  readonly types: readonly number[];
  readonly list: ChildList<Recipient>;
}

/** The bank keeps phone numbers apart from the others. */
function sourcesOf(wanted: readonly number[]): Source[] {
  const types = wanted.filter((type) => type !== phone);
  const sources: Source[] = [];
  if (types.length > 0) sources.push({ types, list: new PagedListBloc(lists.recipients(wanted)) });
  if (types.length < wanted.length)
    sources.push({ types: [phone], list: new PagedListBloc(lists.mobileRechargeRecipients()) });
  return sources;
}

/** Rows drawn at first, and each time the customer gets near the end of them. */
const portion = 50;

/** The customer's saved recipients. All come at once, so that he finds each by a part of its name. */
export class PaymentRecipientBloc extends HoldingBloc<PageState<Recipient>> {
  readonly searchControl = new FormFieldControl<string>({ hint: 'Wyszukaj odbiorcę' });
  private readonly sources: readonly Source[];
  private orderTypes: readonly number[];
  private wanted = '';
  private drawn = portion;

  constructor(private readonly allTypes = allRecipientTypes) {
    super();
    this.orderTypes = allTypes;
    this.sources = sourcesOf(allTypes);
    for (const { list } of this.sources) {
      this.owns(list);
      this.owns(list.stateStream.subscribe(() => this.show()));
    }
    this.owns(this.searchControl);
    this.searchControl.follow((text) => this.search(text ?? ''));
  }

  get canRequestNextPage(): boolean {
    return this.currentState?.list.hasMore ?? true;
  }

  async loadNextPageIfAllowed(): Promise<void> {
    if (!this.canRequestNextPage) return;
    if ((this.currentState?.list.count ?? 0) > this.drawn) this.show(this.drawn + portion);
    else await Promise.all(this.sources.map(({ list }) => list.loadNextPageIfAllowed()));
  }

  /** Asks again for what failed. */
  async loadNextPage(): Promise<void> {
    const failed = this.sources.filter(({ list }) => list.currentState instanceof PageStateError);
    await Promise.all(failed.map(({ list }) => list.loadNextPage()));
  }

  /** Letter case does not matter; an empty text brings all back. */
  search(text: string): void {
    this.wanted = text.trim().toLowerCase();
    this.show(portion);
  }

  /** From now on only recipients of these kinds show. */
  showOnly(orderTypes: readonly number[]): void {
    this.orderTypes = orderTypes;
    this.show(portion);
  }

  /** False in a tab that is for some kinds of recipients. */
  get showsAll(): boolean {
    return this.orderTypes.length === this.allTypes.length;
  }

  /** Whether only some of the recipients show, since the bank has not told the others. */
  get isIncomplete(): boolean {
    const hasFailed = this.sources.some(({ list }) => list.currentState instanceof PageStateError);
    return hasFailed && this.currentState instanceof PageStateContent;
  }

  get isSearching(): boolean {
    return this.wanted !== '';
  }

  private show(drawn = this.drawn): void {
    const lists = this.sources
      .filter(({ types }) => types.some((type) => this.orderTypes.includes(type)))
      .map(({ list }) => list);
    const found = lists
      .flatMap<Recipient>((list) => list.currentState?.list.items ?? [])
      .filter(({ orderType, name }) => {
        return this.orderTypes.includes(orderType ?? 0) && (name ?? '').toLowerCase().includes(this.wanted);
      });
    const states = lists.map(({ currentState }) => currentState);
    const failed = states.find((state) => state instanceof PageStateError);
    const outdated = states.find((state) => state instanceof PageStateOutdated);
    const isLoading = states.some((state) => !state || state instanceof PageStateLoading);
    const isIncomplete = isLoading && states.some((state) => state?.list.hasMore ?? true);
    const hasMore = isIncomplete || found.length > drawn;
    const items = found.slice(0, drawn);
    const list = { items, rows: items, hasMore, count: found.length, sums: [], searched: this.wanted };
    this.drawn = drawn;
    if (isLoading) this.addState(new PageStateLoading(list));
    else if (outdated) this.addState(new PageStateOutdated(list, outdated.message));
    else if (found.length > 0) this.addState(new PageStateContent(list));
    // A failure does not mean that there are no recipients.
    else if (failed) this.addState(new PageStateError(list, failed.message));
    else this.addState(new PageStateNoContent(list));
  }
}
