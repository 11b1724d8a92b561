import { dayFromToday } from '../../core/dates.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import type { SigningButton } from '../signing/signingBloc.ts';
import { isPartlySigned, isSent, isSigned, type Standing, stepOf } from './filedStep.ts';
import { isTakenBack, type PackageAction, type PaymentAction, type SigningTexts } from './paymentTexts.ts';

/** What has to follow before something leaves that was only signed. */
type Missing = 'signature' | 'realization';

interface SignedStep<A> {
  readonly action: A;
  readonly button: SigningButton | null;
  /** When the money leaves, as the bank writes it. */
  readonly paymentDate?: string | null;
  readonly before?: Standing;
  readonly missing?: Missing | null;
}

interface ResultTexts {
  readonly title: string;
  /** What follows: the day of what is still to come, or what it waits for. */
  readonly notes: readonly string[];
  /** Signed, but nothing leaves before somebody does more. */
  readonly isWaiting?: boolean;
}

export function resultTexts<A extends PaymentAction | PackageAction>(
  { results, planned, waits, stopped }: SigningTexts<A>,
  { action, button, paymentDate, before, missing }: SignedStep<A>,
): ResultTexts {
  const done = button === null || button === 'confirm' ? action : button;
  const title = results[done];
  if (isTakenBack(action))
    return { title, notes: stopped && action === 'revertSign' && isSent(before) ? [stopped] : [] };
  if (waits && missing) return { title, notes: [waits[missing]], isWaiting: true };
  if (!paymentDate || paymentDate < dayFromToday(1)) return { title, notes: [] };
  const isPlanned = done === 'signAndRealization';
  return { title: (isPlanned && planned) || title, notes: [`Data przelewu: ${formatDateText(paymentDate)}`] };
}

/** `now` is the item's standing as far as the bank has told. */
export function missingAfter(
  action: PaymentAction,
  button: SigningButton | null,
  now: Standing | null,
): Missing | null {
  const step = stepOf(action, button);
  if (step !== 'sign' && step !== 'create') return null;
  if (isPartlySigned(now)) return 'signature';
  // A signature that is booked late has changed no status yet.
  return isSigned(now) || (step === 'sign' && !isSent(now)) ? 'realization' : null;
}
