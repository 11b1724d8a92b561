import { dayFromToday } from '../../core/dates.ts';
import { orderStatusNames } from '../../models/orderStatuses.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import type { ResultMark } from '../../ui/marks/resultMark.ts';
import { effectOf, type ItemDecision, isTakenBack } from './itemDecision.ts';
import { type ItemStatus, offers } from './itemStatus.ts';
import { type PackageAction, type PaymentAction, type SigningTexts, textsOf } from './paymentTexts.ts';
import { latestOf, type Stage, wouldHaveLeft } from './stages.ts';

interface SignedDecision<A> extends ItemDecision {
  readonly action: A & ItemDecision['action'];
  /** When the money leaves, as the bank writes it. */
  readonly paymentDate?: string | null;
  /** All that the bank has told of the item since the decision; `null` when it no longer has the item. */
  readonly statuses?: readonly (ItemStatus | null)[];
  /** How many people had yet to sign, the customer included, where the bank has said so. */
  readonly signStepsLeft?: number | null;
}

interface ResultTexts {
  readonly title: string;
  /** What follows: the day of what is still to come, or what it waits for. */
  readonly notes: readonly string[];
  /** "waiting": the customer has done his part, and somebody else has not. */
  readonly mark?: ResultMark;
}

const waiting = (title: string, note: string): ResultTexts => ({ title, notes: [note], mark: 'waiting' });
const failed = (title: string, notes: readonly string[] = []): ResultTexts => ({
  title,
  notes,
  mark: 'failed',
});

/** What the customer does when no money is to leave. */
const takingBack = {
  revertSign: 'Wycofanie podpisu',
  delete: 'Usunięcie operacji',
  unpack: 'Wypakowanie przelewów',
};

const mixedPackage = 'Przelewy z tej paczki mają różne statusy. Sprawdź je w zleceniach i paczkach.';

/** Says what the bank has made of the item by now. The button that was pressed only chooses words. */
export function resultTexts<A extends PaymentAction | PackageAction>(
  texts: SigningTexts<A>,
  decision: SignedDecision<A>,
): ResultTexts {
  const { action, button, paymentDate, statuses = [], signStepsLeft } = decision;
  const { results, stages } = textsOf(texts, decision);
  const effect = effectOf(decision);
  // Without stages the bank does at once whatever is not only signed.
  if (!stages) return { title: results[button === 'sign' ? 'sign' : action], notes: [] };

  const { stage, now, isBooked } = latestOf(decision, statuses);
  const planned = paymentDate && paymentDate >= dayFromToday(1) ? stages.planned : undefined;
  const day = planned ? [`Data przelewu: ${formatDateText(paymentDate)}`] : [];
  const ordered = planned ?? results.signAndRealization;
  const takenBack = isTakenBack(action) ? takingBack[action] : null;
  const done = takenBack ? results[action] : effect === 'sign' ? results.sign : results.create;
  const received = takenBack && !isBooked ? `${takenBack} zostało przyjęte` : done;
  const statusName = now?.statusName || orderStatusNames.get(now?.status ?? null) || 'nieznany';
  const status = `Status: ${statusName}.`;

  const textsByStage: Readonly<Record<Stage, ResultTexts>> = {
    unsigned: waiting(stages.signAgain, 'Podpis już nie obowiązuje.'),
    partlySigned: waiting(results.sign, stages.waits.signature),
    signed: waiting(results.sign, stages.waits.realization),
    accepted: waiting(received, status),
    sent: { title: stages.sent ?? (effect === 'realization' ? results.realization : ordered), notes: day },
    partlySent: { title: stages.partlySent, notes: [] },
    mixed: waiting(received, mixedPackage),
    refused: failed(stages.refused ?? 'Operacja nie zostanie wykonana', [now?.reason || status]),
    gone: failed(stages.gone),
    other: waiting(received, status),
  };

  if (takenBack) {
    const isInTime = !isBooked && offers(now, action);
    if ((stage === 'sent' || stage === 'partlySent') && !isInTime) {
      const { title, notes } = textsByStage[stage];
      return failed(title, isBooked ? notes : [`Na ${takenBack.toLowerCase()} było już za późno.`, ...notes]);
    }
    // Also after somebody else has signed the item again.
    if (stage === 'accepted' || stage === 'mixed' || stage === 'other') return textsByStage[stage];
    if (!isBooked) return waiting(received, 'Bank jeszcze go nie potwierdził.');
    const isStopped = action === 'revertSign' && wouldHaveLeft(decision);
    return { title: done, notes: isStopped && stages.stopped ? [stages.stopped] : [] };
  }
  if (stage && (stage !== 'unsigned' || isBooked)) return textsByStage[stage];

  // The bank has told nothing of the decision yet. What it had said before holds while nobody has changed anything.
  const signaturesLeft = stage ? null : signStepsLeft;
  if (signaturesLeft && signaturesLeft > 1 && effect !== 'realization') return textsByStage.partlySigned;
  if (effect === 'sign')
    return waiting(results.sign, signaturesLeft === 1 ? stages.waits.realization : stages.notSent);
  return { title: effect === 'signAndRealization' ? ordered : results[effect], notes: day };
}
