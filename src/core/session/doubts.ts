import { Deadline } from '../deadline.ts';
import { appStorage, StorageKey } from '../storage.ts';
import { delay } from '../timing.ts';

/** What the customer reads while nobody can tell him what the bank has done. He finds it himself in `whereToLook`. */
export const doubtText = (whereToLook: string, operation = 'tę operację'): string =>
  `Nie wiemy, czy bank wykonał ${operation}. Sprawdź ${whereToLook}, zanim spróbujesz ponownie.`;

/** A wrong PIN costs a try, and the old one has opened all that the bank has asked so far. */
export const pinDoubt = 'Nie wiemy, czy bank zmienił Twój kod PIN. Podaj stary, a gdy nie zadziała – nowy.';

/** For so long the bank may be at work on what it was sent: an old state proves nothing yet. */
export const workTime = 20_000;
/** Meanwhile the bank is asked again and again what became of it. */
export const askPeriod = 2000;

/** The answer to something that the bank was told to carry out: on its way, or lost. */
export type MissingAnswer = 'awaited' | 'lost';

interface Doubt {
  answer: MissingAnswer;
  /** What the customer reads when his session ends, with no operation in sight any more. */
  text: string;
}

const doubts = new Map<object, Doubt>();

/** For what was sent with the session's token: `null` once somebody knows what became of it. */
export function noteDoubt(signing: object, doubt: Doubt | null): void {
  if (doubt) doubts.set(signing, doubt);
  else if (!doubts.delete(signing)) return;
  // For the next start: the system may end the application before the customer has read how it ended.
  void appStorage.write(StorageKey.DOUBT, findDoubt());
}

export function findDoubt({ lostOnly = false } = {}): string | null {
  return [...doubts.values()].findLast(({ answer }) => answer === 'lost' || !lostOnly)?.text ?? null;
}

/** On what was sent before the system ended the application, the bank may be at work yet. */
let earlierWork = new Deadline(0);

/** What the customer has yet to read since then. */
export async function findEarlierDoubt(): Promise<string | null> {
  const doubt = await appStorage.read(StorageKey.DOUBT, 'text');
  if (doubt) earlierWork = new Deadline(workTime);
  return doubt;
}

export const earlierWorkEnds = (): Promise<void> => delay(Math.max(0, earlierWork.timeLeft));
