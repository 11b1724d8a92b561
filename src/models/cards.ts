import { bool, decimal, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { operationFields } from './history.ts';
import { listFields } from './list.ts';
import type { ProductView } from './products.ts';

export type CardType = 'DEBIT_CARD' | 'CREDIT_CARD';

/** By `cardStatusId`; each is the key of its text. */
const cardStatuses = [
  'card_ordered',
  'card_manufactured',
  'card_deleted',
  'card_cancelled',
  'card_temporarily_inactive',
] as const;
export type CardStatus = (typeof cardStatuses)[number];

/** What the bank takes from the account for a credit card each month; each is the key of its text. */
const autoRepayments = [
  'card_repayment_absent',
  'card_repayment_min_amount',
  'card_repayment_max_amount',
] as const;
export type CardAutoRepaymentStatus = (typeof autoRepayments)[number];

export class Card extends record('models_card.CardModel', {
  cardId: int,
  /** Masked by the bank. */
  cardNumber: text,
  cardonId: int,
  accountId: int,
  cardName: text,
  cardStatusId: int,
  cardNature: text,
  surname: text,
  name: text,
  cardSurname: text,
  addrStreet: text,
  addrZipCode: text,
  addrPlace: text,
  expirationDate: text,
  limitCashTransactions: decimal,
  limitNonCashTransactions: decimal,
  limitTotalTransactions: decimal,
  issuedDate: text,
  lastStatementPeriodEndDate: text,
  lastStatementPeriodStartDate: text,
  cardOwner: text,
  cardStatus: text,
  cardType: int,
  cardIconName: text,
  cardIconBase64: text,
  productCardCode: text,
  creditCardBalance: decimal,
  creditCardRepaymentNrb: text,
  /** The number of the way of repayment, as a text. */
  creditCardRepaymentAuto: text,
  creditCardNrb: text,
  creditCardRepaymentMin: decimal,
  creditCardRepaymentNext: decimal,
  creditCardUsedLimit: decimal,
  creditCardAmountOverdue: decimal,
  creditCardAmountTotalRepayment: decimal,
  creditCardAmountLastStatement: decimal,
  creditCardAmountOverdueMin: decimal,
  creditCardAmountLastStatementMin: decimal,
  blockedAmount: decimal,
  resource: text,
  balance: decimal,
  /** The account that the card belongs to. */
  accountNrb: text,
  limitTotalTransactionsMin: decimal,
  limitTotalTransactionsMax: decimal,
  limitCashTransactionsMin: decimal,
  limitCashTransactionsMax: decimal,
  limitNonCashTransactionsMin: decimal,
  limitNonCashTransactionsMax: decimal,
  mobileActions: text,
  restResource: text,
  /** Comes from the card's account, not from the bank's answer. */
  currency: text,
}) {
  get product(): ProductView {
    const { cardId: id, cardName: name, limitTotalTransactions: amount } = this;
    return { type: 'CARD', id, name, amount, currency: this.currency ?? 'PLN' };
  }

  /** A card of another kind than these two is an error. */
  get type(): CardType {
    if (this.cardType === 1) return 'DEBIT_CARD';
    if (this.cardType === 2) return 'CREDIT_CARD';
    throw new RangeError(`No such cardType ${this.cardType}`);
  }

  /** Null for a number that the application does not know. */
  get status(): CardStatus | null {
    return cardStatuses[this.cardStatusId ?? -1] ?? null;
  }

  get autoRepayment(): CardAutoRepaymentStatus | null {
    return autoRepayments.find((_, number) => this.creditCardRepaymentAuto === String(number)) ?? null;
  }
}

export class CardListResponse extends record('models_card.CardListModel', {
  ...listFields,
  cards: listOf(nested(() => Card)),
}) {}

/** One operation of a card. */
export class CardHistoryItem extends record('models_card_history.CardHistoryModel', {
  ...operationFields,
  cardId: int,
  cardType: int,
  currency: text,
}) {}

export class CardHistoryListResponse extends record('models_card_history.CardHistoryListModel', {
  ...listFields,
  cardsHistory: listOf(nested(() => CardHistoryItem)),
}) {}

/** An amount that a shop or an ATM has reserved, not yet booked. */
export class CardHold extends record('models_card_hold.CardHoldModel', {
  cardHoldId: int,
  cardId: int,
  cardonId: int,
  cardNumber: text,
  dateRead: text,
  dateTransaction: text,
  dateCreate: text,
  operationType: text,
  paged: bool,
  /** Spelt as the bank spells it. */
  merchentCity: text,
  freeAmount: decimal,
  authorizationNumber: int,
  amount: decimal,
  amount1: decimal,
  amount2: decimal,
  currencyId: int,
  currency: text,
  cardType: int,
  holdDescription: text,
}) {}

export class CardHoldListResponse extends record('models_card_hold.CardHoldsListModel', {
  ...listFields,
  cardsHolds: listOf(nested(() => CardHold)),
}) {}

/** One statement of a credit card. */
export class CardStatement extends record('models_card.CardStatementModel', {
  statementId: int,
  statementNumber: text,
  nrb: text,
  startDate: text,
  endDate: text,
  balanceOpen: decimal,
  balanceClose: decimal,
  /** How many operations took money, and how much. */
  discretions: int,
  discretionsAmount: decimal,
  /** How many operations brought money, and how much. */
  loads: int,
  loadsAmount: decimal,
  cardId: int,
}) {
  /** The bank names no actions for single statements: it allows the same with all. */
  readonly mobileActions = null;
}

export class CardStatementListResponse extends record('models_card.CardStatementListModel', {
  ...listFields,
  results: listOf(nested(() => CardStatement)),
}) {}
