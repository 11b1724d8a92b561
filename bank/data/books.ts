/*
 * Turns entries, the short description of a payment, into the full operation records that account
 * and card histories are made of. `Books.enter` gives each entry a number, moves the account's
 * balance, has `operationRecord` write the record and appends it to `operations`. Since every
 * record carries the balance right after it, entries must come in the order of time, with those of
 * one day together. `operationRecord` itself keeps nothing and can be used with a number and a
 * balance from elsewhere.
 */
import { type Decimal, money } from '../json.ts';
import { type AccountPlan, accountPlans } from './accounts.ts';
import { type Day, dayNumber, moment } from './days.ts';
import { bankNameOf } from './numbers.ts';

/** One booked operation of an account. Money that went out has a negative amount and `discretion` true. */
export interface Operation {
  /**
   * In `Books` the day's number times 10,000 plus the place within the day, so later days have
   * higher numbers.
   */
  decreeId: number;
  accountId: number;
  elixirId?: number;
  beneficiary: string;
  documentDate: Day;
  currencyDate: Day;
  /**
   * Money that came in; `amountWn` is money that went out. One of the two is zero, and neither is
   * negative.
   */
  amountMa: Decimal;
  amountWn: Decimal;
  beneficiaryNrb: string | null;
  /**
   * The account's balance once this operation is booked.
   */
  balance: Decimal;
  title: string;
  documentNumber: number;
  decreeNumber: number;
  content: string;
  /**
   * Carries the sign, unlike `operationAmount`: a payment of 50 has -50 here and 50 there.
   */
  amount: Decimal;
  operationAmount: Decimal;
  senderReceiver: string;
  beneficiaryBankName: string | null;
  sender: string;
  senderBankName: string | null;
  senderNrb: string | null;
  operationType: string;
  /**
   * The key of `kinds` in capitals, such as "CARD". The card module selects operations by it, so
   * renaming a kind changes what cards show.
   */
  type: string;
  transferType: string | null;
  visibility: boolean;
  visibilityOperationType: boolean;
  currency: string;
  virtualOperation: boolean;
  accountNrb: string;
  orderId?: number;
  discretion: boolean;
  splitPayment: boolean;
  splitPaymentProviderIdentifier?: string;
  splitPaymentInvoiceNumber?: string;
  splitPaymentVatAmount?: Decimal;
  splitPaymentVatAmountActual?: Decimal;
  splitPaymentDescription?: string;
  mobileActions: string;
  blikAuthorizationDate?: string;
  blikAuthorizationDescription?: string;
}

/** Kind of operation: its name for the customer, the channel's letter, what he may do with it. */
const kinds = {
  card: ['Płatność kartą', null, 'download'],
  cash: ['Wypłata z bankomatu', null, 'download'],
  blik: ['Płatność BLIK', 'L', 'download'],
  phone: ['Przelew na telefon BLIK', 'L', 'download'],
  transfer: ['Przelew wychodzący', 'E', 'download,copy'],
  express: ['Przelew natychmiastowy', 'X', 'download,copy'],
  own: ['Przelew własny', 'E', 'download'],
  standing: ['Zlecenie stałe', 'E', 'download'],
  tax: ['Przelew podatkowy', 'E', 'download,copy'],
  foreign: ['Przelew zagraniczny', null, 'download,copy'],
  recharge: ['Doładowanie telefonu', 'D', 'download,copy'],
  incoming: ['Przelew przychodzący', 'E', 'download,newTransfer'],
  loan: ['Spłata raty kredytu', null, 'download'],
  repayment: ['Spłata karty kredytowej', null, 'download'],
  interest: ['Odsetki', null, 'download'],
  fee: ['Opłata', null, 'download'],
  deposit: ['Lokata', null, 'download'],
} as const;

export type OperationKind = keyof typeof kinds;

/**
 * The other side of an operation. Without an `nrb`, as with a shop, the record has null for that
 * side's account number.
 */
export interface Party {
  name: string;
  nrb?: string;
}

export interface Entry {
  account: AccountPlan;
  day: Day;
  kind: OperationKind;
  /**
   * Negative when money leaves the account; the sign alone decides who is sender and who is
   * beneficiary.
   */
  amount: number;
  other: Party;
  title: string;
  /** When the money was spent, where it was booked later. */
  spent?: Day;
  orderId?: number;
  /**
   * `invoice` should stand at the start of the title, followed by a comma and a space, since
   * exactly that text is cut out for the split payment's description.
   */
  split?: { nip: string; invoice: string; vat: number };
  /** Time of a BLIK payment, "18:24:05". */
  time?: string;
}

/**
 * Rounds to whole cents after each addition, so that binary fractions do not pile up: 0.1 + 0.2
 * gives 0.30000000000000004 and becomes 0.3.
 */
const round = (value: number): number => Math.round(value * 100) / 100;

/** Books operations in their order, so that every balance adds up. */
export class Books {
  readonly operations: Operation[] = [];
  private readonly balances = new Map<number, number>();
  /**
   * The day last entered, and with `ofDay` how many entries it has had. Going back to an earlier
   * day would start the count at 1 again and repeat its numbers.
   */
  private day = '';
  private ofDay = 0;

  /**
   * The default plans do not include the credit card's, which is no entry of `accountPlans`. Its
   * balance starts from the 0 in `balance`, the same as its `opening`.
   */
  constructor(readonly plans: AccountPlan[] = Object.values(accountPlans)) {
    for (const { accountId, opening } of plans) this.balances.set(accountId, opening);
  }

  balance(account: AccountPlan): number {
    return this.balances.get(account.accountId) ?? 0;
  }

  enter(entry: Entry): Operation {
    if (entry.day !== this.day) {
      this.day = entry.day;
      this.ofDay = 0;
    }
    this.ofDay += 1;
    // Leaves room for 9,999 entries a day; one more would run into the next day's numbers. The
    // third entry of a day ends in 0003.
    const id = dayNumber(entry.day) * 10_000 + this.ofDay;
    const balance = round(this.balance(entry.account) + entry.amount);
    this.balances.set(entry.account.accountId, balance);
    const operation = operationRecord(entry, id, balance);
    this.operations.push(operation);
    return operation;
  }
}

/**
 * Both short numbers are the tail of `decreeId`: 123450003 gives the document number 450003 and
 * the decree number 3. Kinds that can be copied count as orders, so they get `decreeId` as
 * `orderId` when the entry brings none.
 */
export function operationRecord(entry: Entry, decreeId: number, balance: number): Operation {
  const { account, other, split } = entry;
  const [operationType, transferType, mobileActions] = kinds[entry.kind];
  // An amount of exactly 0 counts as money that came in.
  const out = entry.amount < 0;
  const own = { name: account.owner.name, nrb: account.nrb };
  // For -50 the owner is the sender and the other party the beneficiary; for 50 it is the other
  // way round.
  const [sender, beneficiary]: Party[] = out ? [own, other] : [other, own];
  const sum = money(Math.abs(entry.amount));
  return {
    decreeId,
    accountId: account.accountId,
    beneficiary: beneficiary!.name,
    documentDate: entry.day,
    currencyDate: entry.spent ?? entry.day,
    amountMa: out ? money(0) : sum,
    amountWn: out ? sum : money(0),
    beneficiaryNrb: beneficiary!.nrb ?? null,
    balance: money(balance),
    title: entry.title,
    documentNumber: decreeId % 1_000_000,
    decreeNumber: decreeId % 10_000,
    content: `${operationType}: ${entry.title}`,
    amount: money(entry.amount),
    operationAmount: sum,
    senderReceiver: other.name,
    beneficiaryBankName: bankNameOf(beneficiary!.nrb ?? ''),
    sender: sender!.name,
    senderBankName: bankNameOf(sender!.nrb ?? ''),
    senderNrb: sender!.nrb ?? null,
    operationType,
    type: entry.kind.toUpperCase(),
    transferType,
    visibility: true,
    visibilityOperationType: true,
    currency: account.currency,
    virtualOperation: false,
    accountNrb: account.nrb,
    // An operation that the customer can repeat was an order.
    orderId: entry.orderId ?? (mobileActions.includes('copy') ? decreeId : undefined),
    discretion: out,
    splitPayment: split !== undefined,
    splitPaymentProviderIdentifier: split?.nip,
    splitPaymentInvoiceNumber: split?.invoice,
    splitPaymentVatAmount: split && money(split.vat),
    splitPaymentVatAmountActual: split && money(split.vat),
    // The invoice has a field of its own, and the description room for 33 letters.
    splitPaymentDescription: split && entry.title.replace(`${split.invoice}, `, ''),
    mobileActions,
    blikAuthorizationDate: entry.time && moment(entry.spent ?? entry.day, entry.time),
    blikAuthorizationDescription: entry.time && entry.other.name,
  };
}
