/*
 * Builds the worlds under a fixed clock and checks that their dates hold together at awkward
 * moments, such as seconds after midnight on the first of a month, and across a new year. The
 * clock has to be set before makeWorlds runs, since the current day decides what is generated.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { BankState } from '../state.ts';
import { monthName } from './days.ts';
import { makeWorlds } from './world.ts';

afterEach(() => {
  vi.useRealTimers();
});

const moments = ['2027-02-01T00:00:20', '2027-02-01T08:30:00', '2027-03-09T12:00:00', '2027-03-31T12:00:00'];

it.each(moments)('at %s a card payment is under way, and nothing dates from the future', (now) => {
  // Only Date is replaced; timers go on working.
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
  // Days and moments compare as strings: a bare day sorts before the same day with a time, and the
  // empty string put in for a missing realisation date sorts before both.
  expect(told.filter((moment) => moment > now)).toEqual([]);
});

it('the new year changes neither a card nor the month that a tax was for', () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const [before, after] = ['2027-12-31T12:00:00', '2028-01-26T12:00:00'].map((now) => {
    vi.setSystemTime(new Date(now));
    const worlds = [...makeWorlds(new BankState(undefined)).values()];
    return {
      expiries: worlds.flatMap((world) => world.cards().map(({ expirationDate }) => expirationDate)),
      taxes: worlds.flatMap(({ orders }) => orders.all().filter(({ usPeriodType }) => usPeriodType)),
    };
  });
  expect(after!.expiries).toEqual(before!.expiries);
  // The month named in the title must be the one that the two period fields give.
  for (const { title, usPeriod1, usPeriod2 } of after!.taxes)
    expect(title).toContain(monthName(`${usPeriod1}-${usPeriod2}-01`));
});
