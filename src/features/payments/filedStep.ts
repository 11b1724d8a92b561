import { type AclAction, parseAclActions } from '../../models/acl.ts';
import { carriedOut, type Outcome, unknown } from '../signing/outcome.ts';
import type { SigningButton } from '../signing/signingBloc.ts';
import type { PaymentKind } from './paymentKind.ts';
import type { PackageAction, PaymentAction } from './paymentTexts.ts';

/** How far an order, a package or a top-up is by now. */
export interface Standing {
  readonly status: number | null;
  readonly mobileActions: string | null;
  /** Why the bank did not carry it out. */
  readonly reason?: string | null;
  /** As its list shows it. */
  readonly item?: object;
}

/** What the customer does with such an item. */
export interface FiledStep {
  readonly action: PaymentAction | PackageAction;
  readonly button: SigningButton | null;
  /** As the item was before; missing for a new one, which nobody else sees. */
  readonly before?: Standing;
}

/** For what the bank keeps on file: `loadStanding` also tells what became of a step whose answer got lost. */
export const onFile = (loadStanding: (id: number) => Promise<Standing | null>) =>
  ({
    loadStanding,
    askOutcome: async (id, step) => outcomeOf(step, await loadStanding(id)),
  }) satisfies Partial<PaymentKind>;

/** The bank carries it out, or has done so. */
const sent = [4, 5, 6, 7, 8, 10, 21, 24, 26, 28, 29, 108];
/** Of a package: its orders differ. */
const mixed = 107;
const [partlySigned, wholeSigned] = [2, 3];
const signed = [partlySigned, wholeSigned];
const unsent = [1, 2, 3, 104];
const deleted = 22;
const refused = [9, 15, deleted, 23, 104];

/**
 * What became of a step whose answer got lost. `now` is `null` when the bank no longer has the item. The status
 * alone does not tell whose signature it was: a colleague may have signed the same item meanwhile.
 */
export function outcomeOf({ action, button, before }: FiledStep, now: Standing | null): Outcome {
  const status = now?.status ?? 0;
  const isNow = (statuses: readonly number[]) => status !== before?.status && statuses.includes(status);
  // Without a list of actions nothing is known of them.
  const isOffNow = offers(now, action) === false;

  if (action === 'delete' || action === 'unpack') return isDone(now === null || isNow([deleted]));
  if (action === 'revertSign') return isDone(unsent.includes(status) && isOffNow);
  if (isNow(sent) || (status === mixed && isOffNow)) return carriedOut;
  if (isNow(refused)) return { is: 'refused', reason: now?.reason };
  if (!signsOnly(action, button)) return unknown;
  return isDone(before ? offers(now, 'revertSign') && !offers(before, 'revertSign') : isNow(signed));
}

/** Whether the customer can take this action; `null` where the bank tells of none. */
function offers(item: Standing | null, action: FiledStep['action']): boolean | null {
  if (item?.mobileActions == null) return null;
  return parseAclActions(item.mobileActions).includes(action as AclAction);
}

const isDone = (known: boolean | null): Outcome => (known ? carriedOut : unknown);

/** "confirm" and "signAndConfirm" do what the action says. */
export function stepOf(action: FiledStep['action'], button: SigningButton | null): string {
  const isConfirmation = button === null || button === 'confirm' || button === 'signAndConfirm';
  return isConfirmation ? action : button;
}

function signsOnly(action: FiledStep['action'], button: SigningButton | null): boolean {
  const step = stepOf(action, button);
  return step !== 'signAndRealization' && step !== 'realization';
}

type Known = Standing | null | undefined;

/** Before the bank has booked its signature, nobody finds a new item. */
export const unlisted: Standing = { status: -4, mobileActions: null };
/** No list has it for a moment. */
export const isInProcess = (item: Known): boolean => [unlisted.status, 102].includes(item?.status ?? 0);
export const isPartlySigned = (item: Known): boolean => item?.status === partlySigned;
export const isSigned = (item: Known): boolean => item?.status === wholeSigned;
export const isSent = (item: Known): boolean => sent.includes(item?.status ?? 0);
