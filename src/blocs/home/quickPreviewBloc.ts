/*
 * Loads the balances, history and orders that can be seen without a login and lets them appear one
 * by one. `load` turns the settings into a list of parts, runs them in order and adds a state with
 * the growing preview after each. `ask` turns the failure of a part into an empty addition, so
 * that the others still show; a cancelled request is thrown on and ends the run.
 */
import {
  fetchQuickPreviewBalances,
  fetchQuickPreviewHistory,
  fetchQuickPreviewOrders,
} from '../../api/quickPreview.ts';
import type { RestRequest } from '../../api/restRequest.ts';
import { appContext } from '../../core/appContext.ts';
import { BlocState } from '../../core/bloc/blocBase.ts';
import { LoadingBloc } from '../../core/bloc/loadingBloc.ts';
import { appLogger } from '../../core/log.ts';
import { RestResponse } from '../../core/rest/restResponse.ts';
import { send } from '../../core/rest/send.ts';
import type {
  QuickPreviewBalance,
  QuickPreviewHistoryItem,
  QuickPreviewOrder,
} from '../../models/quickPreview.ts';
import type { NotificationSettings } from '../../models/settings.ts';

export abstract class QuickPreviewState extends BlocState {}
export class QuickPreviewLoadingState extends QuickPreviewState {}

interface QuickPreview {
  readonly percentBalances: readonly QuickPreviewBalance[];
  readonly amountBalances: readonly QuickPreviewBalance[];
  readonly history: readonly QuickPreviewHistoryItem[];
  readonly orders: readonly QuickPreviewOrder[];
}

/** What has arrived so far; what is empty stays out of sight. */
export class QuickPreviewContentState extends QuickPreviewState {
  constructor(readonly preview: QuickPreview) {
    super();
  }
}

export class QuickPreviewErrorState extends QuickPreviewState {
  constructor(readonly message: string) {
    super();
  }
}

/**
 * Shared as the start of each load. It is spread into new objects and must not be changed in
 * place.
 */
const nothing: QuickPreview = { percentBalances: [], amountBalances: [], history: [], orders: [] };

/** What the customer chose to see of his money without a login. */
export class QuickPreviewBloc extends LoadingBloc<QuickPreviewState> {
  /** Shows each part as it arrives; one that fails is left out. A second call takes the place of the first. */
  load(settings: NotificationSettings): Promise<void> {
    this.addState(new QuickPreviewLoadingState());
    return this.loadNewest(
      'load',
      async (isNewest) => {
        const token = appContext().currentAuthToken;
        // Without a token, or with the preview switched off, there are no parts and no request is
        // sent.
        const parts = settings.enabled && token ? partsOf(settings, token) : [];
        let preview = nothing;
        for (const fetchPart of parts) {
          // Each part brings only its own fields, so the earlier ones stay: history first gives a
          // state with history alone, orders then one with both.
          preview = { ...preview, ...(await fetchPart()) };
          // Checked after the wait and before the state is added; otherwise a late answer for an
          // older call would replace what the newer one shows.
          if (!isNewest()) return null;
          this.addState(new QuickPreviewContentState(preview));
        }
        // With parts, the loop has already added the last content. Without them this empty content
        // takes the place of the loading state.
        return parts.length > 0 ? null : new QuickPreviewContentState(nothing);
      },
      (message) => new QuickPreviewErrorState(message),
    );
  }
}

type Part = () => Promise<Partial<QuickPreview>>;

function partsOf(settings: NotificationSettings, token: string): Part[] {
  const { balancePercentEnabled, balanceAmountEnabled, historyEnabled, ordersEnabled } = settings;
  const parts: Part[] = [];
  if (balancePercentEnabled || balanceAmountEnabled)
    parts.push(() =>
      ask('balance', fetchQuickPreviewBalances(token), ({ balances }) => {
        // One request serves both lists: type 2 goes to the percentages, type 1 to the amounts,
        // and other types are dropped. A kind that is switched off stays empty though the answer
        // may hold it.
        const ofType = (type: number) => present(balances).filter(({ balanceType }) => balanceType === type);
        return {
          percentBalances: balancePercentEnabled ? ofType(2) : [],
          amountBalances: balanceAmountEnabled ? ofType(1) : [],
        };
      }),
    );
  if (historyEnabled)
    parts.push(() =>
      ask('history', fetchQuickPreviewHistory(token), ({ history }) => ({ history: present(history) })),
    );
  if (ordersEnabled)
    parts.push(() =>
      ask('orders', fetchQuickPreviewOrders(token), ({ orders }) => ({ orders: present(orders) })),
    );
  return parts;
}

/**
 * `[a, null, b]` becomes `[a, b]`, and a list that is `null` becomes an empty one.
 */
const present = <T>(items: readonly (T | null)[] | null): T[] => items?.filter((item) => item !== null) ?? [];

async function ask<T>(
  part: string,
  request: RestRequest<T>,
  read: (answer: T) => Partial<QuickPreview>,
): Promise<Partial<QuickPreview>> {
  try {
    const { data } = await send(request);
    return data ? read(data) : {};
  } catch (error) {
    // Has to come before the general case: swallowed here, a cancelled request would let the loop
    // go on to the next part.
    if (error instanceof RestResponse && error.isCancelled) throw error;
    appLogger().warning(`Warning while fetching notification ${part}:`, error);
    return {};
  }
}
