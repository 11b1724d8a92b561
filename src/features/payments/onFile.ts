import { carriedOut, type Outcome, unknown } from '../signing/outcome.ts';
import { type FiledStep, offers, type Standing, stepOf } from './filedStep.ts';
import type { PaymentKind } from './paymentKind.ts';
import { isUnsent, type Stage, stageOf } from './stages.ts';

/** For what the bank keeps on file: `loadStanding` also tells what became of a step whose answer got lost. */
export const onFile = (loadStanding: (id: number) => Promise<Standing | null>) =>
  ({
    loadStanding,
    askOutcome: async (id, step) => outcomeOf(step, await loadStanding(id)),
  }) satisfies Partial<PaymentKind>;

/** Whether somebody has changed what the customer sees of an item, or he can no longer do this with it. */
export function isOutdated(
  { action, before }: Pick<FiledStep, 'action' | 'before'>,
  now: Standing | null,
  shown: (item: object) => object,
): boolean {
  const [then, latest] = [before, now].map(
    (standing) => standing?.item && JSON.stringify(shown(standing.item)),
  );
  return !now || offers(now, action) === false || latest !== then;
}

/** The bank carries it out, or has done so. */
const sent: readonly (Stage | null)[] = ['accepted', 'sent', 'partlySent'];
const [deleted, cancelled] = [22, 104];

/**
 * What became of a step whose answer got lost. `now` is `null` when the bank no longer has the item. The status
 * alone does not tell whose signature it was: a colleague may have signed the same item meanwhile.
 */
export function outcomeOf(step: FiledStep, now: Standing | null): Outcome {
  const { action, before } = step;
  const isNow = (status: number) => now?.status === status && before?.status !== status;
  if (action === 'delete' || action === 'unpack') return isDone(now === null || isNow(deleted));
  if (!now) return unknown;
  const stage = stageOf(step, now, before);
  // Without a list of actions nothing is known of them.
  const isOffNow = offers(now, action) === false;
  if (action === 'revertSign') return isDone(isOffNow && (isUnsent(stage) || isNow(cancelled)));
  if (sent.includes(stage) || (stage === 'mixed' && isOffNow)) return carriedOut;
  if (stage === 'refused') return { is: 'refused', reason: now.reason };
  if (stepOf(step) === 'signAndRealization' || stepOf(step) === 'realization') return unknown;
  if (!before) return isDone(stage === 'partlySigned' || stage === 'signed');
  return isDone(offers(now, 'revertSign') && offers(before, 'revertSign') === false);
}

const isDone = (known: boolean | null): Outcome => (known ? carriedOut : unknown);
