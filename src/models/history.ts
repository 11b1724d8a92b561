import { bool, decimal, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { listFields } from './list.ts';

/** One operation of an account. */
export class HistoryModel extends record('models_history.HistoryModel', {
  decreeId: int,
  accountId: int,
  elixirId: int,
  beneficiary: text,
  /** "yyyy-MM-dd": the day that the lists group by. */
  documentDate: text,
  /** Value date. */
  currencyDate: text,
  amountMa: decimal,
  amountWn: decimal,
  beneficiaryNrb: text,
  balance: decimal,
  title: text,
  documentNumber: int,
  decreeNumber: int,
  content: text,
  amount: decimal,
  /** In the operation's own currency. */
  operationAmount: decimal,
  /** The other side, as the lists show it. */
  senderReceiver: text,
  beneficiaryBankName: text,
  sender: text,
  senderBankName: text,
  senderNrb: text,
  operationType: text,
  type: text,
  transferType: text,
  visibility: bool,
  visibilityOperationType: bool,
  currency: text,
  virtualOperation: bool,
  accountNrb: text,
  /** The order that led to this operation. */
  orderId: int,
  /** True: money went out. */
  discretion: bool,
  splitPayment: bool,
  splitPaymentProviderIdentifier: text,
  splitPaymentInvoiceNumber: text,
  splitPaymentVatAmount: decimal,
  splitPaymentVatAmountActual: decimal,
  splitPaymentDescription: text,
  mobileActions: text,
  blikAuthorizationDate: text,
  blikAuthorizationDescription: text,
}) {
  override toString(): string {
    const { decreeId, accountId, documentDate } = this;
    return `HistoryModel{decreeId: ${decreeId}, accountId: ${accountId},  documentDate: ${documentDate}}`;
  }
}

export class HistoryListResponse extends record('models_history.HistoryListModel', {
  ...listFields,
  history: listOf(nested(() => HistoryModel)),
}) {}

/** What came in and went out in one month ("yyyy-MM") or on one day; the bank sends numbers as texts here. */
export class IncomeExpensesPoint extends record('models_history.HistoryChartSummaryItemModel', {
  amount: text,
  date: text,
  income: text,
  expenses: text,
}) {}

export class IncomeExpensesChartResponse extends record('models_history.HistoryChartSummaryModel', {
  count: int,
  results: listOf(nested(() => IncomeExpensesPoint)),
}) {}

/** What an operation of a card and one of a loan have in common. */
export const operationFields = {
  decreeId: int,
  accountId: int,
  elixirId: int,
  beneficiary: text,
  documentDate: text,
  accountingDate: text,
  currencyDate: text,
  amountMa: decimal,
  amountWn: decimal,
  beneficiaryNrb: text,
  balance: decimal,
  title: text,
  content: text,
  amount: decimal,
  operationAmount: decimal,
  senderReceiver: text,
  beneficiaryBankName: text,
  sender: text,
  senderBankName: text,
  senderNrb: text,
  operationType: text,
  type: text,
  transferType: text,
};
