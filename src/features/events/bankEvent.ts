import { MobileAuthorization } from '../../models/authorization.ts';
import { BankMessage } from '../../models/bankMessages.ts';
import { BankNews } from '../../models/bankNews.ts';
import type { MobilePushMessage } from '../../models/push.ts';
import { parseDate } from '../../ui/format/dates.ts';

/** Whatever the event centre shows. */
export type BankEvent = MobileAuthorization | MobilePushMessage | BankNews | BankMessage;

/** When it reached the customer; nothing for a date that cannot be read. */
export function dateOfEvent(event: BankEvent): Date | null {
  if (event instanceof MobileAuthorization)
    return event.createdAt === null ? null : new Date(event.createdAt);
  if (event instanceof BankNews) return parseDate(event.bankNewsDate ?? '');
  return parseDate((event instanceof BankMessage ? event.date : event.creationDate) ?? '');
}
