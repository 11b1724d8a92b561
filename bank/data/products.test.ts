/*
 * Checks that the generated deposits and the loan agree with themselves: what is announced
 * beforehand must be what is booked later. The first test fills its own Books day by day. The
 * second starts a bank, reads the credit, its schedule, its repayments and the account history
 * through a client, and compares them.
 */
import { expect, it } from 'vitest';
import { BankClient } from '../client.ts';
import { startBank } from '../index.ts';
import { Books } from './books.ts';
import { addDays, daysBetween, monthDay, today } from './days.ts';
import { depositDay, depositRecords } from './deposits.ts';
import { profiles } from './profiles.ts';

it('books at the end of each term the interest that it announced', () => {
  const founded = today();
  const books = new Books();
  for (const day of daysBetween(monthDay(founded, -12, 1), monthDay(founded, 12, 1)))
    depositDay(books, day, founded);
  const booked = books.operations.filter(({ type }) => type === 'INTEREST');
  // Without this the loop below would pass on an empty list.
  expect(booked.length).toBeGreaterThan(8);
  for (const { accountId, documentDate, amount } of booked) {
    // The records are taken as of the eve of the booking, when the interest is still a forecast.
    const eve = profiles.flatMap((profile) => depositRecords(profile, founded, addDays(documentDate, -1)));
    const ending = eve.filter(
      (deposit) => deposit.endDate === documentDate && deposit.accountId === accountId,
    );
    expect(ending.map(({ expectedInterest }) => expectedInterest)).toContainEqual(amount);
  }
});

it('pays out a loan, and takes back just what its schedule says', async () => {
  const bank = await startBank();
  const phone = new BankClient(bank);
  await phone.activate();
  await phone.logIn();
  const [loan] = (await phone.get('credits')).json.credits;
  const { creditsSchedules: schedule } = (await phone.get('credits-schedules')).json;
  const { creditsHistory: repayments } = (await phone.get('credits-history')).json;
  const { history } = (await phone.get('history')).json;
  await bank.close();

  interface Instalment {
    date: string;
    capital: number;
    interest: number;
    fullAmount: number;
  }
  const sum = (instalments: Instalment[]) => instalments.reduce((total, { capital }) => total + capital, 0);
  expect(sum(schedule)).toBeCloseTo(loan.creditAmount, 6);
  for (const { capital, interest, fullAmount } of schedule)
    expect(capital + interest).toBeCloseTo(fullAmount, 6);

  // What is still owed is the capital of the whole schedule less that of the instalments due up to
  // and including today; interest plays no part in it.
  const due = schedule.filter(({ date }: Instalment) => date <= today());
  expect([due.length, loan.balance]).toEqual([
    loan.paidRepaymentsCount,
    expect.closeTo(sum(schedule) - sum(due), 6),
  ]);
  const dueSums = due.map(({ date, fullAmount }: Instalment) => [date, fullAmount]);
  type Booked = { documentDate: string; amount: number; type: string };
  // Both lists are expected latest first and are turned round to match the schedule. The history
  // books repayments as negative amounts, hence the sign.
  const sums = (rows: Booked[], sign: 1 | -1) =>
    rows.map(({ documentDate, amount }) => [documentDate, amount * sign]).reverse();
  expect(sums(repayments, 1)).toEqual(dueSums);
  expect(
    sums(
      history.filter(({ type }: Booked) => type === 'LOAN'),
      -1,
    ),
  ).toEqual(dueSums);
});
