import { HoldingBloc } from '../core/bloc/blocBase.ts';
import {
  nothingYet,
  type PageState,
  PageStateContent,
  PageStateError,
  PageStateLoading,
} from '../core/lists/pageState.ts';
import { delay } from '../core/timing.ts';

export interface Operation {
  id: number;
  day: string;
  party: string;
  title: string;
  amount: number;
}

const parties = ['Piekarnia Złoty Kłos', 'Studio Alba sp. z o.o.', 'Wspólnota Lipowa 8', 'Apteka Pod Lipami'];

function operation(id: number): Operation {
  const day = new Date(Date.UTC(2025, 11, 18) - Math.floor(id / 3) * 86_400_000).toISOString().slice(0, 10);
  const amount = id % 4 === 1 ? 8450 : -23.8 * ((id % 7) + 1);
  return { id, day, party: parties[id % 4]!, title: `Zakup kartą ·· 4417, operacja ${id + 1}`, amount };
}

/** A list that answers without a bank. Its third page fails at first. */
export class SampleList extends HoldingBloc<PageState<Operation>> {
  private hasFailed = false;

  constructor(
    private readonly size: number,
    private readonly pageSize: number,
  ) {
    super();
  }

  get canRequestNextPage(): boolean {
    return this.currentState?.list.hasMore ?? true;
  }

  async loadNextPageIfAllowed(): Promise<void> {
    const state = this.currentState;
    const isWaiting = state instanceof PageStateLoading || state instanceof PageStateError;
    if (!isWaiting && this.canRequestNextPage) await this.loadNextPage();
  }

  async loadNextPage(): Promise<void> {
    const list = this.currentState?.list ?? nothingYet;
    this.addState(new PageStateLoading(list));
    await delay(50);
    if (list.items.length === 2 * this.pageSize && !this.hasFailed) {
      this.hasFailed = true;
      this.addState(new PageStateError(list, 'Bank nie odpowiada.'));
      return;
    }
    const count = Math.min(this.size - list.items.length, this.pageSize);
    const page = Array.from({ length: count }, (_, index) => operation(list.items.length + index));
    const items = [...list.items, ...page];
    const hasMore = items.length < this.size;
    this.addState(new PageStateContent({ items, rows: items, hasMore, count: this.size, sums: [] }));
  }
}
