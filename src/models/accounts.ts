import { bool, decimal, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { parseAmountValue } from './amount.ts';
import { listFields } from './list.ts';
import type { ProductView } from './products.ts';

export class AccountModel extends record('models_account.AccountModel', {
  accountId: int,
  accountOwnerId: int,
  accountType: text,
  currencyId: int,
  credit: decimal,
  creditUsed: decimal,
  commissionOverdue: decimal,
  /** Blocked by card payments and the like; the customer can list these blocks. */
  paymentLock: decimal,
  paymentLockTotal: bool,
  balanceCapitalPayable: decimal,
  limitGranted: decimal,
  limitAvailable: decimal,
  limitInterestRate: decimal,
  overdraftInterestRate: decimal,
  dateOpen: text,
  lastBalanceUpdate: text,
  rate: decimal,
  defId: int,
  /** 26 digits. */
  nrb: text,
  /** The bank's short code of the account. */
  modulo: text,
  account: text,
  note: text,
  isSalaryAccount: bool,
  isMainAccount: bool,
  isVirtualAccount: bool,
  /** The customer's own name of the account: the one that is shown. */
  friendlyName: text,
  showFriendlyName: bool,
  clientId: int,
  rights: int,
  visibility: bool,
  oneTimeLimit: decimal,
  dailyLimit: decimal,
  monthlyLimit: decimal,
  ownerModulo: text,
  currency: text,
  amountDiscretion: decimal,
  amountLoad: decimal,
  balanceOpen: decimal,
  isSavingAccount: bool,
  dailyLimitUsed: decimal,
  ownerAddress: text,
  institution: text,
  monthlyLimitUsed: decimal,
  inRealization: decimal,
  /** What the customer can spend: the amount that is shown. */
  availableAmount: decimal,
  balance: decimal,
  dailyLimitRemained: decimal,
  monthlyLimitRemained: decimal,
  predictedAvailableAmount: decimal,
  isVatAccount: bool,
  vatAccountId: int,
  vatAccountNrb: text,
  vatAccountBalance: decimal,
  vatAccountAvailableAmount: decimal,
  vatAccountPredictedAvailableAmount: decimal,
  lastStatementDate: text,
  /** The bank's BIC. */
  swift: text,
  /** Several persons stand in one text, here and in the next two. */
  agents: text,
  realAgents: text,
  realCoOwners: text,
  mobileActions: text,
  restResource: text,
  allowDomesticTransfer: bool,
  allowForeignTransfer: bool,
}) {
  get product(): ProductView {
    const { accountId: id, friendlyName: name, availableAmount: amount, currency } = this;
    return { type: 'ACCOUNT', id, name, amount, currency };
  }
}

export class AccountsListResponse extends record('models_account.AccountListModel', {
  ...listFields,
  accounts: listOf(nested(() => AccountModel)),
}) {}

export class AmountWithCurrency extends record('models_account.AccountExchangeRateModel', {
  amount: decimal,
  currency: text,
}) {
  /** Reads one row of a list's sums; a sum that is no number is an error, not 0,00. */
  static fromSummary(row: ReadonlyMap<string, unknown>, field: string): AmountWithCurrency {
    const amount = parseAmountValue(row.get(field));
    if (amount === null) throw new TypeError(`The sum of ${field} is no number.`);
    return new AmountWithCurrency({ amount, currency: row.get('currency') as string | null });
  }
}

/** One blocked amount of an account. */
export class PendingOperationModel extends record('models_pending_operation.PendingOperationModel', {
  /** Shown as the authorization number. */
  cardHoldId: int,
  dateTransaction: text,
  /** "uznanie": the money comes in. */
  operationType: text,
  amount: decimal,
  currency: text,
  sellerName: text,
  /** "blokada blik": blocked by a BLIK payment. */
  type: text,
}) {}

export class PendingOperationsListResponse extends record(
  'models_pending_operation.PendingOperationsListModel',
  {
    ...listFields,
    pendingOperations: listOf(nested(() => PendingOperationModel)),
  },
) {}

/** One statement of an account or of a deposit. */
export class StatementModel extends record('models_statement.StatementModel', {
  statementId: text,
  accountId: int,
  depositId: int,
  importDate: text,
  statementDate: text,
  loadDate: text,
  startDate: text,
  endDate: text,
  /** "daily" or "periodic". */
  type: text,
  latest: bool,
  mobileActions: text,
}) {}

export class StatementsListResponse extends record('models_statement.StatementListModel', {
  ...listFields,
  statements: listOf(nested(() => StatementModel)),
}) {}

/** What the customer may still send from one account; -1: no such limit. */
export class AccountLimitLeft extends record('models_limits.LimitModel', {
  accountId: int,
  oneTimeLimit: decimal,
  dailyLimitLeft: decimal,
  monthlyLimitLeft: decimal,
}) {}

export class AccountLimitsLeftResponse extends record('models_limits.LimitListModel', {
  limits: listOf(nested(() => AccountLimitLeft)),
}) {}
