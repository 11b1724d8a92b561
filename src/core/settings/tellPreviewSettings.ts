import { fetchBankSettings, saveMobileSettings } from '../../api/settings.ts';
import { confirmAuthorization } from '../../api/signing.ts';
import type { NotificationSettings } from '../../models/settings.ts';
import { AnswerError } from '../rest/answer.ts';
import { send } from '../rest/send.ts';
import { Delivery } from '../session/delivery.ts';

/** Has the bank show this before the login. `before` is what it showed so far. */
export async function tellPreviewSettings(
  before: NotificationSettings,
  wanted: NotificationSettings,
): Promise<void> {
  const settings = previewSettings(wanted);
  const { data } = await send(saveMobileSettings(settings));
  if (!data?.authorization) throw new AnswerError('The answer holds no authorization.');
  const changes = [...settings].filter(([key, value]) => value !== previewSettings(before).get(key));
  // An earlier change whose answer got lost may have left another account at the bank: this one is always sent.
  await new Delivery().bring(confirmAuthorization(data.authorization, 'confirm'), () => hasChanged(changes));
}

/** Whether the bank has changed this. It does not tell of which account it shows something. */
async function hasChanged(changes: [key: string, value: number | null][]): Promise<boolean> {
  const { data } = await send(fetchBankSettings());
  const kept = new Map(Object.entries(data?.mobile ?? {}));
  const told = changes.filter(([key]) => kept.has(key));
  return told.length > 0 && told.every(([key, value]) => kept.get(key) === value);
}

/** The bank's names for it. The kind of balance is 1 for the sum, 2 for the percentage, 3 for both. */
function previewSettings(value: NotificationSettings): Map<string, number | null> {
  const { accountId, balanceMaxAmount, historyEnabled, ordersEnabled } = value;
  const kind = (value.balancePercentEnabled ? 2 : 0) + (value.balanceAmountEnabled ? 1 : 0);
  return new Map([
    ['notification_balance_status', kind > 0 ? 1 : 0],
    ['notification_balance_type', kind || 2],
    ['notification_balance_max_value', balanceMaxAmount],
    ['notification_balance_account', accountId],
    ['notification_history_status', historyEnabled ? 1 : 0],
    ['notification_history_amount_type', 1],
    ['notification_history_account', accountId],
    ['notification_orders_status', ordersEnabled ? 1 : 0],
    ['notification_orders_amount_type', 1],
    ['notification_orders_account', accountId],
  ]);
}
