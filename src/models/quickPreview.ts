import { decimal, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

/** `balanceType` 1 holds amounts, 2 a percentage in `balance`. */
export class QuickPreviewBalance extends record('models_notification.NotificationBalanceModel', {
  balanceType: int,
  accountId: int,
  accountType: text,
  friendlyName: text,
  balance: decimal,
  availableAmount: decimal,
  predictedAvailableAmount: decimal,
  currency: text,
}) {}

export class QuickPreviewBalances extends record('models_notification.NotificationBalanceListModel', {
  balances: listOf(nested(() => QuickPreviewBalance)),
}) {}

export class QuickPreviewHistoryItem extends record('models_notification.NotificationHistoryModel', {
  amountType: int,
  documentDate: text,
  currencyDate: text,
  amount: decimal,
  title: text,
  beneficiary: text,
  currency: text,
}) {}

export class QuickPreviewHistory extends record('models_notification.NotificationHistoryListModel', {
  history: listOf(nested(() => QuickPreviewHistoryItem)),
}) {}

export class QuickPreviewOrder extends record('models_notification.NotificationOrderModel', {
  amountType: int,
  orderStatusId: int,
  status: text,
  orderType: text,
  createDate: text,
  recipient: text,
  title: text,
  totalAmount: decimal,
  currency: text,
}) {}

export class QuickPreviewOrders extends record('models_notification.NotificationOrderListModel', {
  orders: listOf(nested(() => QuickPreviewOrder)),
}) {}

/** What waits for the customer, by kind. */
export class QuickPreviewCounters extends record('models_notification.NotificationEventModel', {
  messages: int,
  news: int,
  authorizations: int,
}) {
  get total(): number {
    return (this.messages ?? 0) + (this.news ?? 0) + (this.authorizations ?? 0);
  }
}
