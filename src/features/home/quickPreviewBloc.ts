import {
  fetchQuickPreviewBalances,
  fetchQuickPreviewHistory,
  fetchQuickPreviewOrders,
} from '../../api/quickPreview.ts';
import type { RestRequest } from '../../api/restRequest.ts';
import { appContext } from '../../core/appContext.ts';
import { ValueBloc } from '../../core/bloc/loadingBloc.ts';
import { LoadedState } from '../../core/bloc/loadState.ts';
import { appLogger } from '../../core/log.ts';
import { RestResponse } from '../../core/rest/restResponse.ts';
import { send } from '../../core/rest/send.ts';
import type {
  QuickPreviewBalance,
  QuickPreviewHistoryItem,
  QuickPreviewOrder,
} from '../../models/quickPreview.ts';
import type { NotificationSettings } from '../../models/settings.ts';

/** What has arrived so far; what is empty stays out of sight. */
export interface QuickPreview {
  readonly percentBalances: readonly QuickPreviewBalance[];
  readonly amountBalances: readonly QuickPreviewBalance[];
  readonly history: readonly QuickPreviewHistoryItem[];
  readonly orders: readonly QuickPreviewOrder[];
}

const nothing: QuickPreview = { percentBalances: [], amountBalances: [], history: [], orders: [] };

/** What the customer chose to see of his money without a login. */
export class QuickPreviewBloc extends ValueBloc<QuickPreview> {
  /** Shows each part as it arrives; one that fails is left out. A second call takes the place of the first. */
  load(settings: NotificationSettings): Promise<void> {
    return this.loadValue(async (isNewest) => {
      const token = appContext().currentAuthToken;
      const parts = settings.enabled && token ? partsOf(settings, token) : [];
      let preview = nothing;
      for (const fetchPart of parts) {
        preview = { ...preview, ...(await fetchPart()) };
        if (isNewest()) this.addState(new LoadedState(preview));
        else break;
      }
      return preview;
    });
  }
}

type Part = () => Promise<Partial<QuickPreview>>;

function partsOf(settings: NotificationSettings, token: string): Part[] {
  const { balancePercentEnabled, balanceAmountEnabled, historyEnabled, ordersEnabled } = settings;
  const parts: Part[] = [];
  if (balancePercentEnabled || balanceAmountEnabled)
    parts.push(() =>
      ask('balance', fetchQuickPreviewBalances(token), ({ balances }) => {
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
    if (error instanceof RestResponse && error.isCancelled) throw error;
    appLogger().warning(`Warning while fetching notification ${part}:`, error);
    return {};
  }
}
