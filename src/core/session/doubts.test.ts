import { afterEach, beforeEach, expect, it } from 'vitest';
import { openWorld, type World } from '../../../test/world.ts';
import type { AuthorizationKey } from '../../api/signing.ts';
import { appBloc } from '../appBloc.ts';
import {
  endEarlierDoubt,
  endEarlierDoubtOf,
  findDoubt,
  findEarlierDoubt,
  noteSent,
  readEarlierDoubts,
  setAway,
} from './doubts.ts';
import { keepWhileSigning } from './unreadResults.ts';

let world: World;
beforeEach(async () => {
  world = await openWorld();
  await appBloc().start({ retries: 0 });
});
afterEach(() => world.close());

interface Sent {
  answer: 'awaited';
  authorization: AuthorizationKey;
  text: string;
  messageId?: string;
}

const sent = { answer: 'awaited', authorization: { type: 1, id: 1 } } as const;
const transfer: Sent = { ...sent, text: 'Sprawdź zlecenia i historię.' };
const blik: Sent = { ...sent, text: 'Sprawdź historię.', messageId: 'blik' };
const otherBlik: Sent = { ...blik, messageId: 'other' };

const send = (...all: Sent[]) => Promise.all(all.map((one) => noteSent(one, one)));
const readResult = (...all: Sent[]) => Promise.all(all.map((one) => noteSent(one, null)));

/** The system ends the application, and the customer starts it anew. */
async function restart(): Promise<void> {
  await readEarlierDoubts();
  await readResult(transfer, blik, otherBlik);
}

/** What the customer reads after a start, one after the other. */
async function readAll(): Promise<string[]> {
  const read: string[] = [];
  for (let text = findEarlierDoubt(); text; text = findEarlierDoubt()) {
    read.push(text);
    await endEarlierDoubt(text);
  }
  return read;
}

it.each<[string, () => Promise<unknown>, Sent[]]>([
  ['each of two that were on their way at once', () => send(transfer, blik), [transfer, blik]],
  ['two that he finds in one place, once', () => send(blik, otherBlik), [blik]],
  [
    'none whose result he has read',
    async () => {
      await send(transfer, blik);
      await readResult(blik);
    },
    [transfer],
  ],
  [
    'each whose result came while he was away',
    async () => {
      await send(transfer, blik);
      await setAway(true);
      await readResult(transfer, blik);
    },
    [transfer, blik],
  ],
  [
    'none whose result he found when he came back',
    async () => {
      await send(transfer, blik);
      await setAway(true);
      await readResult(transfer);
      await setAway(false);
    },
    [blik],
  ],
  [
    'the others, when he has read of one in its notice',
    async () => {
      await send(transfer, blik);
      await restart();
      await endEarlierDoubtOf('blik');
    },
    [transfer],
  ],
  [
    'one that he has not read of before the application ended once more',
    async () => {
      await send(transfer);
      await restart();
      await send(blik);
    },
    [transfer, blik],
  ],
])('after a start the customer reads of %s', async (_, live, told) => {
  await live();
  await restart();
  await setAway(false);
  expect(await readAll()).toEqual(told.map(({ text }) => text));
  await restart();
  expect(await readAll(), 'only once').toEqual([]);
});

it('who comes back to a result reads of it at the end of his session, unless he has left its page', async () => {
  const leave = keepWhileSigning();
  await send(transfer, blik);
  await setAway(true);
  await readResult(transfer, blik);
  const hasRead = setAway(false);
  expect(findDoubt()).toBe(transfer.text);
  leave();
  await hasRead;
  expect(findDoubt()).toBeNull();
});
