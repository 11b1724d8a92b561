import type { Core } from './core.ts';
import { momentOf } from './data/days.ts';
import { message, news } from './data/papers.ts';

export interface NewsNote {
  title: string;
  /** HTML, or a plain text. */
  text: string;
  /** 1 asks yes or no, 2 wants a confirmation, as it does unless told. */
  type?: 1 | 2;
}

type Desk = Pick<Core, 'state' | 'worlds' | 'push'>;

/** News that the customer has to answer before he goes on. */
export function publishNews(
  { state, worlds }: Desk,
  profile: string,
  { title, text, type = 2 }: NewsNote,
): void {
  const world = worlds.get(profile)!;
  const published = news(state.nextId(), momentOf(new Date()), type, title, text);
  world.news.put({ ...published, status: 0, current: true, requiredAccept: true });
  world.touch('bankNews');
  state.save();
}

/** Writes into the thread in which the customer wrote last, whoever began it. */
export function answerCustomer({ state, worlds, push }: Desk, profile: string, text: string): void {
  const world = worlds.get(profile)!;
  const latest = world.messages
    .all()
    .filter(({ senderType }) => senderType === 2)
    .toSorted((one, other) => one.date.localeCompare(other.date))
    .at(-1);
  const thread = latest && world.messages.get(latest.parentBankMessageId ?? latest.bankMessageId);
  if (!thread) throw new Error('The customer has not written.');
  const { bankMessageId: parent, bankMessageCategoryId, title } = thread;
  world.messages.put(
    message(state.nextId(), momentOf(new Date()), bankMessageCategoryId, [title, text], { parent }),
  );
  world.messages.change(parent, { received: false });
  world.touch('bankMessages');
  push.send(profile, { title: 'Nowa wiadomość z banku', body: title });
}
