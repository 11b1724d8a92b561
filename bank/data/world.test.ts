import { afterEach, expect, it, vi } from 'vitest';
import { BankState } from '../state.ts';
import { makeWorlds } from './world.ts';

afterEach(() => {
  vi.useRealTimers();
});

const moments = ['2027-02-01T00:00:20', '2027-02-01T08:30:00', '2027-03-09T12:00:00', '2027-03-31T12:00:00'];

it.each(moments)('at %s a card payment is under way, and nothing dates from the future', (now) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) });
  const worlds = [...makeWorlds(new BankState(undefined)).values()];
  const home = worlds[0]!;
  expect(home.holds.map(({ cardId }) => cardId)).toContain(home.cards()[0]!.cardId);
  const told = worlds.flatMap(({ holds, messages, news, orders, pushMessages }) => [
    ...holds.map(({ dateCreate }) => dateCreate),
    ...messages.all().map(({ date }) => date),
    ...news.all().map(({ bankNewsDate }) => bankNewsDate),
    ...orders.all().flatMap(({ creationDate, realizationDate }) => [creationDate, realizationDate ?? '']),
    ...pushMessages.all().map(({ creationDate }) => creationDate),
  ]);
  expect(told.filter((moment) => moment > now)).toEqual([]);
});
