import { dayFromToday } from '../../core/dates.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import type { Outcome } from '../../ui/marks/outcome.ts';
import type { SigningButton } from '../signing/signingBloc.ts';
import { isPartlySigned, isSent, isSigned, outcomeOf, type Standing, stepOf } from './filedStep.ts';
import { isTakenBack, type PackageAction, type PaymentAction, type SigningTexts } from './paymentTexts.ts';

/** What has to follow before something leaves that was only signed. */
type Missing = 'signature' | 'realization';

interface SignedStep<A> {
  readonly action: A;
  readonly button: SigningButton | null;
  /** When the money leaves, as the bank writes it. */
  readonly paymentDate?: string | null;
  readonly before?: Standing;
  /** As far as the bank has told since: it may refuse what it had taken. */
  readonly now?: Standing | null;
  readonly missing?: Missing | null;
}

interface ResultTexts {
  readonly title: string;
  /** What follows: the day of what is still to come, or what it waits for. */
  readonly notes: readonly string[];
  /** "waiting": signed, but nothing leaves before somebody does more. */
  readonly outcome?: Outcome;
}

export function resultTexts<A extends PaymentAction | PackageAction>(
  { results, planned, waits, stopped }: SigningTexts<A>,
  { action, button, paymentDate, before, now = null, missing }: SignedStep<A>,
): ResultTexts {
  const done = button === null || button === 'confirm' ? action : button;
  const title = results[done];
  if (isTakenBack(action))
    return { title, notes: stopped && action === 'revertSign' && isSent(before) ? [stopped] : [] };
  // Refused by the bank, or taken back by somebody else.
  const { is, reason } = outcomeOf({ action, button, before }, now);
  if (is === 'refused')
    return { title: 'Operacja nie zostanie wykonana', notes: reason ? [reason] : [], outcome: 'failed' };
  const isToBeSent = done === 'signAndRealization';
  if (waits && missing)
    return { title: isToBeSent ? results.sign : title, notes: [waits[missing]], outcome: 'waiting' };
  if (!paymentDate || paymentDate < dayFromToday(1)) return { title, notes: [] };
  return {
    title: (isToBeSent && planned) || title,
    notes: [`Data przelewu: ${formatDateText(paymentDate)}`],
  };
}

/** `now` is the item's standing as far as the bank has told. */
export function missingAfter(
  action: PaymentAction,
  button: SigningButton | null,
  now: Standing | null,
  before?: Standing,
): Missing | null {
  const step = stepOf(action, button);
  // Some banks take the signature, and send nothing before the next person has signed.
  if (step === 'signAndRealization')
    return isPartlySigned(now) && !isPartlySigned(before) ? 'signature' : null;
  if (step !== 'sign' && step !== 'create') return null;
  if (isPartlySigned(now)) return 'signature';
  // A signature that is booked late has changed no status yet.
  return isSigned(now) || (step === 'sign' && !isSent(now)) ? 'realization' : null;
}
