import { accountPlans } from './accounts.ts';
import { Books, type Operation } from './books.ts';
import { addDays, today } from './days.ts';
import { homeDay } from './homeLife.ts';
import { profiles } from './profiles.ts';
import { type Recipient, recipientRecords } from './recipients.ts';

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

/** As many saved recipients as a measurement needs, each with a name of its own. */
export function makeRecipients(count: number): Recipient[] {
  const saved = recipientRecords(profiles[0]!);
  return Array.from({ length: count }, (_, index) => {
    const recipient = saved[index % saved.length]!;
    return { ...recipient, templateId: index + 1, name: `${recipient.name} ${index + 1}` };
  });
}
