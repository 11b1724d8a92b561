import { expect, it } from 'vitest';
import { Books } from './books.ts';
import { addDays, daysBetween, monthDay, today } from './days.ts';
import { depositDay, depositRecords } from './deposits.ts';
import { profiles } from './profiles.ts';

it('books at the end of each term the interest that it announced, and announces the next', () => {
  const founded = today();
  const books = new Books();
  for (const day of daysBetween(monthDay(founded, -12, 1), monthDay(founded, 12, 1)))
    depositDay(books, day, founded);
  const booked = books.operations.filter(({ type }) => type === 'INTEREST');
  expect(booked.length).toBeGreaterThan(8);
  for (const { accountId, documentDate, amount } of booked) {
    const eve = profiles.flatMap((profile) => depositRecords(profile, founded, addDays(documentDate, -1)));
    const ending = eve.filter(
      (deposit) => deposit.endDate === documentDate && deposit.accountId === accountId,
    );
    expect(ending.map(({ expectedInterest }) => expectedInterest)).toContainEqual(amount);
  }
});
