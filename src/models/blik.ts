import { decimal, int, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

/** The code that the customer reads out or types, with its validity on the bank's clock in milliseconds. */
export class BlikCode extends record('models_blik.BlikModel', {
  authorizeCode: text,
  serverTime: int,
  expirationTime: int,
  generationTime: int,
  secondsLeft: int,
  pinValidationAmount: int,
}) {}

const titles = new Map([
  ['CASH_WITHDRAWAL', 'Wypłata BLIK z bankomatu'],
  ['WEB_PURCHASE', 'Płatność BLIK w internecie'],
  ['POS_PURCHASE', 'Płatność BLIK w sklepie'],
  ['POS_RETURN', 'Płatność BLIK w sklepie - zwrot'],
]);

const finalStatuses = ['CONFIRMED', 'ACCEPTED', 'EXPIRED', 'REJECTED', 'CANCELED'];

/** `status` is "CREATED" while the customer may decide; `txDate` is in seconds, the other times in milliseconds. */
export class BlikTransaction extends record('models_blik.BlikDetailsModel', {
  publicTransactionId: text,
  status: text,
  amount: decimal,
  goodsLine1: text,
  goodsLine2: text,
  goodsLine3: text,
  goodsLine4: text,
  merchantAddress1: text,
  merchantAddress2: text,
  merchantCity: text,
  merchantCntry: text,
  merchantShortName: text,
  merchantUrl: text,
  merchantZip: text,
  txDate: int,
  txRef: text,
  txType: text,
  serverTime: int,
  expirationTime: int,
  generationTime: int,
  secondsLeft: int,
  errorCause: text,
}) {
  get title(): string {
    return titles.get(this.txType ?? '') ?? 'Płatność BLIK';
  }

  /** Whether the customer may decide. A bank that names no status asks him all the same. */
  get isOpen(): boolean {
    return !this.status || this.status === 'CREATED';
  }

  /** Whether the bank has told how the payment ended. */
  get isFinal(): boolean {
    return finalStatuses.includes(this.status ?? '');
  }
}

/** What an event says of a transaction. */
export class BlikPendingTransaction extends record('models_blik.BlikEventModel', {
  publicTransactionId: text,
  details: nested(() => BlikTransaction),
  createDate: int,
  expiryDate: int,
}) {}

/** Limits of one day, and what is used of them. */
export class BlikLimits extends record('models_blik.BlikLimitsModel', {
  limitPurchaseWeb: int,
  limitPurchase: int,
  limitCash: int,
  usedLimitPurchaseWeb: decimal,
  usedLimitPurchase: decimal,
  usedLimitCash: decimal,
}) {}
