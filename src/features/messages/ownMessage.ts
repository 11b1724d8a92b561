import { bankTime } from '../../core/dates.ts';
import { BankMessage } from '../../models/bankMessages.ts';
import { stripHtml } from '../../ui/format/texts.ts';

export const unknownMessage = 'Nie wiemy, czy bank otrzymał Twoją wiadomość. Spróbuj ponownie.';

export const isOwn = ({ senderType }: BankMessage): boolean => senderType === 2;

/** What the customer has just sent, until the bank answers it with the rest of the thread. */
export function ownMessage(text: string): BankMessage {
  return new BankMessage({
    content: escapeHtml(text),
    senderType: 2,
    date: bankTime.format(new Date()),
  });
}

/** Whether the message says just what the customer typed. */
export const says = ({ content }: BankMessage, text: string): boolean =>
  stripHtml(content) === stripHtml(escapeHtml(text));

/** Messages are HTML; what the customer types is not. */
const escapeHtml = (text: string): string => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);
