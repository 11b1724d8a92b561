import { accountPlans } from './accounts.ts';
import { Books, type Operation } from './books.ts';
import { addDays, today } from './days.ts';
import { homeDay } from './homeLife.ts';

/** As many operations of one account as a measurement needs, latest first, in the shape of the history's answer. */
export function makeHistory(count: number): Operation[] {
  const books = new Books();
  const { accountId } = accountPlans.home;
  const own: Operation[] = [];
  for (let day = addDays(today(), -count); day <= today(); day = addDays(day, 1)) {
    const before = books.operations.length;
    homeDay(books, day, undefined);
    own.push(...books.operations.slice(before).filter((operation) => operation.accountId === accountId));
  }
  return own.slice(-count).reverse();
}
