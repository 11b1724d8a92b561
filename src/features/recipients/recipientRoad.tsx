import { popUntilScreen, pushKeepingHome } from '../../core/navigation/navigation.ts';
import type { Recipient } from '../../models/recipients.ts';
import { openPreparedPayment } from '../payments/openPreparedPayment.tsx';
import { RecipientsListScreen } from './RecipientsListScreen.tsx';
import { loadTemplates } from './recipientFields.ts';
import { recipientKindOf } from './recipientForms.tsx';

/** What follows the result, whatever was done with a recipient. */
export const toRecipients = {
  label: 'LISTA ODBIORCÓW',
  run: () => pushKeepingHome(<RecipientsListScreen />),
};

/** What the recipients share that are no phone numbers. */
export const templateRoad = {
  resource: 'templates',
  wasCarriedOut: async (id: number) => (await loadTemplates()).some(({ templateId }) => templateId === id),
  afterResult: toRecipients,
} as const;

/** Asks the customer to confirm it. */
export async function deleteRecipient(recipient: Recipient): Promise<void> {
  const kind = await recipientKindOf(recipient);
  const id = recipient.templateId!;
  const summary = kind.summaryOfSaved(recipient);
  const wasCarriedOut = async () => !(await kind.wasCarriedOut(id));
  const leave = () => popUntilScreen(RecipientsListScreen);
  await openPreparedPayment(kind, 'delete', { id, summary, wasCarriedOut }, { leave });
}
