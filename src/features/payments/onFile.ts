import { type OrderStatus, orderStatusId } from '../../models/orderStatuses.ts';
import { carriedOut, type Outcome, unknown } from '../signing/outcome.ts';
import { effectOf, type ItemDecision } from './itemDecision.ts';
import { type ItemStatus, offers } from './itemStatus.ts';
import type { PaymentKind } from './paymentKind.ts';
import { isUnsent, type Stage, stageOf } from './stages.ts';

/** The part of a `PaymentKind` that asks the bank for an item on file, also after the answer to a decision got lost. */
export const onFile = (loadStatus: (id: number) => Promise<ItemStatus | null>) =>
  ({
    loadStatus,
    askOutcome: async (id, decision) => outcomeOf(decision, await loadStatus(id)),
  }) satisfies Partial<PaymentKind>;

/** Whether somebody has changed what the customer sees of an item, or the bank no longer offers him this action. */
export function isOutdated(
  { action, before }: Pick<ItemDecision, 'action' | 'before'>,
  now: ItemStatus | null,
  shown: (item: object) => object,
): boolean {
  const [then, latest] = [before, now].map((status) => status?.item && JSON.stringify(shown(status.item)));
  return !now || offers(now, action) === false || latest !== then;
}

/** The stages at which the bank carries an item out, or has done so. */
const sent: readonly (Stage | null)[] = ['accepted', 'sent', 'partlySent'];

/**
 * What became of a decision whose answer got lost. `now` is `null` when the bank no longer has the item. The status
 * alone does not tell whose signature it was: a colleague may have signed the same item meanwhile.
 */
export function outcomeOf(decision: ItemDecision, now: ItemStatus | null): Outcome {
  const { action, before } = decision;
  const isNow = (status: OrderStatus) =>
    now?.status === orderStatusId(status) && before?.status !== now.status;
  if (action === 'delete' || action === 'unpack') return carriedOutIf(now === null || isNow('deleted'));
  if (!now) return unknown;
  const stage = stageOf(decision, now, before);
  // Where the bank tells no list of actions, nobody knows whether this one is still offered.
  const isOffNow = offers(now, action) === false;
  if (action === 'revertSign') return carriedOutIf(isOffNow && (isUnsent(stage) || isNow('withdrawn')));
  if (sent.includes(stage) || (stage === 'mixed' && isOffNow)) return carriedOut;
  if (stage === 'refused') return { is: 'refused', reason: now.reason };
  if (effectOf(decision) === 'signAndRealization' || effectOf(decision) === 'realization') return unknown;
  if (!before) return carriedOutIf(stage === 'partlySigned' || stage === 'signed');
  return carriedOutIf(offers(now, 'revertSign') && offers(before, 'revertSign') === false);
}

const carriedOutIf = (isShown: boolean | null): Outcome => (isShown ? carriedOut : unknown);
