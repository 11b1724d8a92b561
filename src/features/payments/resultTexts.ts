import { dayFromToday } from '../../core/dates.ts';
import { orderStatusNames } from '../../models/orderStatuses.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import type { ResultMark } from '../../ui/marks/resultMark.ts';
import { effectOf, type ItemDecision, isTakenBack } from './itemDecision.ts';
import { type ItemStatus, offers } from './itemStatus.ts';
import { type PackageAction, type PaymentAction, type SigningTexts, textsOf } from './paymentTexts.ts';
import { type Latest, latestOf, type Stage, wouldHaveLeft } from './stages.ts';

type Action = PaymentAction | PackageAction;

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

type Words<A extends Action> = Required<Pick<SigningTexts<A>, 'results' | 'stages'>>;

/** Says what the bank has made of the item by now. The button that was pressed only chooses words. */
export function resultTexts<A extends Action>(
  texts: SigningTexts<A>,
  decision: SignedDecision<A>,
): ResultTexts {
  const { action, button, statuses = [] } = decision;
  const { results, stages } = textsOf(texts, decision);
  // Without stages the bank does at once whatever is not only signed.
  if (!stages) return { title: results[button === 'sign' ? 'sign' : action], notes: [] };
  const latest = latestOf(decision, statuses);
  return isTakenBack(action)
    ? textsOfTakingBack({ results, stages }, { ...decision, action }, latest)
    : textsOfSending({ results, stages }, decision, latest);
}

/** For who signs the item, or has it sent. */
function textsOfSending<A extends Action>(
  words: Words<A>,
  decision: SignedDecision<A>,
  { stage, now, isBooked }: Latest,
): ResultTexts {
  const { results, stages } = words;
  const effect = effectOf(decision);
  const received = effect === 'sign' ? results.sign : results.create;
  const byStage = textsByStage(words, decision, now, received);
  if (stage && (stage !== 'unsigned' || isBooked)) return byStage[stage];

  // The bank has told nothing of the decision yet. What it had said before holds while nobody has changed anything.
  const signaturesLeft = stage ? null : decision.signStepsLeft;
  if (signaturesLeft && signaturesLeft > 1 && effect !== 'realization') return byStage.partlySigned;
  if (effect === 'sign')
    return waiting(results.sign, signaturesLeft === 1 ? stages.waits.realization : stages.notSent);
  const leaving = leavingText(words, decision);
  return effect === 'signAndRealization' ? leaving : { ...leaving, title: results[effect] };
}

/** For who takes his signature or the item back. */
function textsOfTakingBack<A extends Action>(
  words: Words<A>,
  decision: SignedDecision<A & keyof typeof takingBack>,
  { stage, now, isBooked }: Latest,
): ResultTexts {
  const { action } = decision;
  const what = takingBack[action];
  const title = isBooked ? words.results[action] : `${what} zostało przyjęte`;
  const byStage = textsByStage(words, decision, now, title);
  const isInTime = !isBooked && offers(now, action);
  if ((stage === 'sent' || stage === 'partlySent') && !isInTime) {
    const sent = byStage[stage];
    const notes = isBooked ? [] : [`Na ${what.toLowerCase()} było już za późno.`];
    return failed(sent.title, [...notes, ...sent.notes]);
  }
  // Somebody else may have signed the item again since, so its present status shows.
  if (stage === 'accepted' || stage === 'mixed' || stage === 'other') return byStage[stage];
  if (!isBooked) return waiting(title, 'Bank jeszcze go nie potwierdził.');
  const isStopped = action === 'revertSign' && wouldHaveLeft(decision);
  return { title, notes: isStopped && words.stages.stopped ? [words.stages.stopped] : [] };
}

/** What holds at each stage, whoever has brought the item there. `received`: the bank has heard the customer. */
function textsByStage<A extends Action>(
  words: Words<A>,
  decision: SignedDecision<A>,
  now: ItemStatus | null,
  received: string,
): Readonly<Record<Stage, ResultTexts>> {
  const { results, stages } = words;
  const statusName = now?.statusName || orderStatusNames.get(now?.status ?? null) || 'nieznany';
  const status = `Status: ${statusName}.`;
  const leaving = leavingText(words, decision);
  const sent = effectOf(decision) === 'realization' ? results.realization : leaving.title;
  return {
    unsigned: waiting(stages.signAgain, 'Podpis już nie obowiązuje.'),
    partlySigned: waiting(results.sign, stages.waits.signature),
    signed: waiting(results.sign, stages.waits.realization),
    accepted: waiting(received, status),
    sent: { ...leaving, title: stages.sent ?? sent },
    partlySent: { title: stages.partlySent, notes: [] },
    mixed: waiting(received, mixedPackage),
    refused: failed(stages.refused ?? 'Operacja nie zostanie wykonana', [now?.reason || status]),
    gone: failed(stages.gone),
    other: waiting(received, status),
  };
}

/** The money leaves now, or on a later day. */
function leavingText<A extends Action>(
  { results, stages }: Words<A>,
  { paymentDate }: Pick<SignedDecision<A>, 'paymentDate'>,
): ResultTexts {
  const isPlanned = stages.planned && paymentDate && paymentDate >= dayFromToday(1);
  return isPlanned
    ? { title: stages.planned, notes: [`Data przelewu: ${formatDateText(paymentDate)}`] }
    : { title: results.signAndRealization, notes: [] };
}
