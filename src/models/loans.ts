/*
 * Describes loans, their past operations, their instalments and their tranches as records of typed
 * fields. Each of the four has an item class and a list answer that spreads `listFields` and adds
 * its items as one more field. Only two items go beyond plain fields: a loan offers itself as a
 * `ProductView`, and an operation carries a fixed currency.
 */
import { decimal, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { operationFields } from './history.ts';
import { listFields } from './list.ts';
import type { ProductView } from './products.ts';

/**
 * `accountId` recurs in operations, instalments and tranches, which is how those rows point back
 * to their loan.
 */
export class Credit extends record('models_loan.LoanModel', {
  /** Names the loan everywhere. */
  accountId: int,
  defId: int,
  departmentId: int,
  modulo: text,
  account: text,
  note: text,
  nrb: text,
  name: text,
  friendlyName: text,
  openingDate: text,
  closingDate: text,
  outstandingCapital: decimal,
  contractReferenceNumber: text,
  currencyId: int,
  contractNumber: text,
  interestPayable: decimal,
  interestOverdue: decimal,
  interestPenalty: decimal,
  description: text,
  balance: decimal,
  status: int,
  rateShould: text,
  accountType: text,
  accountBalance: decimal,
  ownerModulo: text,
  currency: text,
  creditAmount: decimal,
  nextPaymentDate: text,
  nextPaymentAmount: decimal,
  fullAmount: decimal,
  mobileActions: text,
  restResource: text,
  repaymentsCount: int,
  paidRepaymentsCount: int,
}) {
  /**
   * Brings a loan into the shape that deposits and cards share. The amount is `balance`, not
   * `outstandingCapital` or `fullAmount`, and the currency is passed on without a default.
   */
  get product(): ProductView {
    const { accountId: id, balance: amount, currency } = this;
    // `||` rather than `??`, so that an empty name falls back as well as a missing one: name ""
    // with description "Kredyt gotówkowy" shows the description.
    return { type: 'LOAN', id, name: this.name || this.description, amount, currency };
  }
}

export class CreditListResponse extends record('models_loan.LoanListModel', {
  ...listFields,
  credits: listOf(nested(() => Credit)),
}) {}

/** One operation of a loan. */
export class CreditHistoryItem extends record('app.CreditHistoryItem', operationFields) {
  /** Loans are paid back in złoty, whatever currency the answer names. */
  readonly currency = 'PLN';
}

/**
 * `operationFields` has no currency of its own, so the "PLN" that each item holds is not read from
 * the answer.
 */
export class CreditHistoryListResponse extends record('models_loan.LoanHistoryListModel', {
  ...listFields,
  creditsHistory: listOf(nested(() => CreditHistoryItem)),
}) {}

/** One instalment. */
export class CreditScheduleItem extends record('models_loan.LoanScheduleModel', {
  creditScheduleId: int,
  date: text,
  capital: decimal,
  interest: decimal,
  accountId: int,
  fullAmount: decimal,
  currencyId: int,
  currency: text,
  /** Which instalment this is, of how many. */
  repayment: int,
  repaymentsCount: int,
}) {}

/**
 * The items of each list answer sit under a different key, here `creditsSchedules`, so code that
 * reads a list has to name the one that belongs to it.
 */
export class CreditScheduleListResponse extends record('models_loan.LoanScheduleListModel', {
  ...listFields,
  creditsSchedules: listOf(nested(() => CreditScheduleItem)),
}) {}

/** One part of a loan that the bank pays out on its own date. */
export class CreditTranche extends record('models_loan.LoanTrancheModel', {
  creditTrancheId: int,
  accountId: int,
  amount: decimal,
  date: text,
  currency: text,
  fullAmount: decimal,
  number: int,
}) {}

export class CreditTrancheListResponse extends record('models_loan.LoanTrancheListModel', {
  ...listFields,
  creditsTranches: listOf(nested(() => CreditTranche)),
}) {}
