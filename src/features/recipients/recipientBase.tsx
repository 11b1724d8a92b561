import { popUntilScreen, pushKeepingHome } from '../../core/navigation/navigation.ts';
import type { Recipient } from '../../models/recipients.ts';
import { openPreparedPayment } from '../payments/openPreparedPayment.tsx';
import { recipientTexts } from '../payments/paymentTexts.ts';
import type { PaymentOnFile } from '../payments/preparedPayment.ts';
import { askRecipientOutcome } from './askRecipientOutcome.ts';
import { RecipientsListScreen } from './RecipientsListScreen.tsx';
import { loadTemplates } from './recipientFields.ts';
import { type RecipientKind, recipientKindOf } from './recipientKinds.tsx';

/** What all kinds of recipients share. */
export const recipientBase = {
  texts: recipientTexts,
  afterResult: { label: 'LISTA ODBIORCÓW', run: () => pushKeepingHome(<RecipientsListScreen />) },
};

/** What all kinds of recipients share but phone numbers, which the bank keeps apart. */
export const templateBase = {
  ...recipientBase,
  resource: 'templates',
  askOutcome: askRecipientOutcome(loadTemplates),
} as const;

/** A recipient as the customer sees him before he removes him. */
export const recipientOnFile = (kind: RecipientKind, recipient: Recipient): PaymentOnFile => ({
  id: recipient.templateId!,
  load: async () => ({ summary: kind.summaryOfSaved(recipient) }),
});

export async function deleteRecipient(recipient: Recipient): Promise<void> {
  const kind = await recipientKindOf(recipient);
  const leave = () => popUntilScreen(RecipientsListScreen);
  await openPreparedPayment(kind, 'delete', recipientOnFile(kind, recipient), leave);
}
