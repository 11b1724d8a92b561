import { blocProvider } from '../core/bloc/blocProvider.ts';
import { RewsService } from '../core/session/rewsService.ts';
import { isAuthorizationOpen, wasAuthorizationSeen } from '../features/approvals/openApprovals.ts';
import type { PushEvent } from '../platform/push.ts';

/** What a target gets of a message. */
export interface Message<Id extends string = string> {
  readonly event: PushEvent;
  readonly ids: Readonly<Record<Id, number>>;
  /** All texts of the message, such as `modulo`, the profile that it was sent to. */
  readonly data: ReadonlyMap<string, string>;
}

export interface Pushed<Id extends string = string> extends Message<Id> {
  /** It had to wait, and may tell of something that is over. */
  readonly isLate: boolean;
}

export interface PushTarget<Id extends string = string> {
  /** The whole numbers that the message must hold; without one of them nothing opens. */
  readonly ids: readonly Id[];
  /** Whether it leaves the customer alone until he has read what became of his payment. */
  readonly waits?: boolean;
  /** Whether an open page shows it already, or has nothing new to show; then nothing opens. */
  isOpen?(message: Message<Id>): boolean;
  /** Until that has ended, the next message of the category waits. */
  open(message: Pushed<Id>): unknown;
}

/** Types the ids of an entry by their names. */
export const pushTarget = <Id extends string>(target: PushTarget<Id>): PushTarget => target;

/**
 * What a push message opens, by the category that the bank gives it. A new entry names the ids that it cannot do
 * without, and imports its feature only when a message comes.
 */
export const pushTargets: Readonly<Record<string, PushTarget>> = {
  AUTHORIZATIONS: pushTarget({
    ids: ['signId', 'type'],
    waits: true,
    isOpen: ({ event, ids: { signId } }) =>
      isAuthorizationOpen(signId) || (event === 'onMessage' && wasAuthorizationSeen(signId)),
    open: async ({ event, ids, data, isLate }) => {
      const { isDecidable, openAuthorization } = await import('../features/approvals/openAuthorization.tsx');
      const key = { type: ids.type, id: ids.signId };
      const modulo = data.get('modulo') ?? null;
      // Who has tapped its notice reads in any case what became of it.
      if (event === 'onMessage' && isLate && !(await isDecidable(key, modulo))) return;
      await openAuthorization(key, modulo);
    },
  }),
  BLIK: pushTarget({
    ids: [],
    open: async ({ data }) => {
      const { openBlikTransaction } = await import('../features/blik/openBlik.tsx');
      openBlikTransaction(data.get('notificationType') ?? null, data.get('publicTransactionId') ?? null);
    },
  }),
  NOTIFICATIONS: pushTarget({
    ids: ['pushId'],
    open: async ({ event, ids, data }) => {
      // Who is using the application finds the message in the event centre.
      if (event === 'onMessage') return blocProvider.get(RewsService).updateRews('mobilePush');
      const { openPushMessage } = await import('../features/events/openPushMessage.tsx');
      return openPushMessage(ids.pushId, data.get('modulo') ?? null);
    },
  }),
};
