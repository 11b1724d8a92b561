import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
import { Deadline } from '../deadline.ts';
import { appStorage, StorageKey } from '../storage.ts';
import { delay } from '../timing.ts';

/** What the customer reads while nobody can tell him what the bank has done. He finds it himself in `whereToLook`. */
export const doubtText = (whereToLook: string, operation = 'tę operację'): string =>
  `Nie wiemy, czy bank wykonał ${operation}. Sprawdź ${whereToLook}, zanim spróbujesz ponownie.`;

/** For so long the bank may be at work on what it was sent: an old state proves nothing yet. */
export const workTime = 20_000;
/** Meanwhile the bank is asked again and again what became of it. */
export const askPeriod = 2000;

/** The answer to something that the bank was told to carry out: on its way, or lost. */
export type MissingAnswer = 'awaited' | 'lost';

interface Doubt {
  readonly answer: MissingAnswer;
  /** What the customer reads once nothing on the screen shows the operation any more. */
  readonly text: string;
  /** Of an operation that goes on when the session ends: push messages name it so, and their notices open it. */
  readonly messageId?: string | null;
}

const doubts = new Map<object, Doubt>();

/** For what is sent: `null` once somebody knows what became of it. Ends when the phone keeps the doubt. */
export async function noteDoubt(signing: object, doubt: Doubt | null): Promise<void> {
  if (doubt) doubts.set(signing, doubt);
  else if (!doubts.delete(signing)) return;
  await keepLatest();
}

/** What the customer reads when his session ends. */
export function findDoubt({ lostOnly = false } = {}): string | null {
  const ofSession = [...doubts.values()].filter(({ messageId }) => !messageId);
  return ofSession.findLast(({ answer }) => answer === 'lost' || !lostOnly)?.text ?? null;
}

/** What was in doubt when the system ended the application, until the customer has read of it. */
const earlier = new BehaviorSubject<Pick<Doubt, 'text' | 'messageId'> | null>(null);
/** Until when the bank may be at work on that operation. */
let earlierWork = new Deadline(0);

let isAway = false;
/** The last doubt has ended while the customer was away, where he reads no result: the phone keeps it until he is back. */
let isUnread = false;

/** Whether the customer has left the application, which the system may end then. */
export function setAway(away: boolean): void {
  isAway = away;
  if (!away && isUnread) void keepLatest();
}

/** For the next start: the system may end the application before the customer has read how it ended. */
async function keepLatest(): Promise<void> {
  isUnread = isAway && doubts.size === 0;
  if (isUnread) return;
  const latest = [...doubts.values()].at(-1) ?? earlier.value;
  void appStorage.write(StorageKey.DOUBT_MESSAGE_ID, latest?.messageId);
  await appStorage.write(StorageKey.DOUBT, latest?.text);
}

export async function readEarlierDoubt(): Promise<void> {
  const text = await appStorage.read(StorageKey.DOUBT, 'text');
  if (text === null) return earlier.next(null);
  earlierWork = new Deadline(workTime);
  earlier.next({ text, messageId: await appStorage.read(StorageKey.DOUBT_MESSAGE_ID, 'text') });
}

export const findEarlierDoubt = (): string | null => earlier.value?.text ?? null;

/** The customer has read the doubt. */
export function endEarlierDoubt(): void {
  earlier.next(null);
  void keepLatest();
}

/** The customer reads what became of the operation that push messages name so: nothing is left to tell of it. */
export function endEarlierDoubtOf(messageId: string): void {
  if (earlier.value?.messageId === messageId) endEarlierDoubt();
}

export const earlierDoubtEnds = (): Promise<unknown> =>
  firstValueFrom(earlier.pipe(filter((doubt) => !doubt)));

export const earlierWorkEnds = (): Promise<void> => delay(Math.max(0, earlierWork.timeLeft));
