/*
 * Expands a short plan of a payment into the full order record. The caller gives the parties,
 * amount, days and state, and orderRecord derives the status, dates, signatures and bank name from
 * them. Tax payments and top-ups get extra fields read out of the title, so for these two types
 * the wording of the title matters.
 */
import { type Decimal, money } from '../json.ts';
import { type AccountPlan, currencyIds } from './accounts.ts';
import type { Party } from './books.ts';
import { type Day, moment, monthDay } from './days.ts';
import { bankNameOf } from './numbers.ts';
import { operators } from './operators.ts';
import { inState, type OrderState } from './orderStates.ts';

/**
 * The type decides which extra fields orderRecord adds and, for foreign orders, the default
 * transfer type.
 */
export const orderTypes = { domestic: 1, tax: 3, foreign: 4, own: 5, recharge: 25 } as const;

/** Who has signed an order, as bits of its `clientSign`. */
export const signers = { customer: 1, colleague: 2, partner: 4 } as const;

export type Signer = keyof typeof signers;

/** Terms that belong to an order, and whether the customer has agreed. */
interface Consent {
  id: number;
  required: boolean;
  agreed: boolean;
}

/**
 * Fields that do not apply are mostly null rather than left out. The signatures in clientSign add
 * up as bits: 3 means customer and colleague.
 */
export interface Order {
  orderId: number;
  orderType: number;
  packageId: number | null;
  realizationDate: string | null;
  creationDate: string;
  recipientNrb: string | null;
  currencyId: number;
  paymentDate: Day;
  transferType: string;
  rejectionReason: string | null;
  payerName: string;
  account: string;
  accountId: number;
  senderNrb: string;
  orderStatusId: number;
  status: string;
  currency: string;
  amount: Decimal;
  totalAmount: Decimal;
  title: string;
  recipient: string;
  recipientName: string;
  recipientAddress: string | null;
  recipientBank: string | null;
  splitPayment: boolean;
  splitPaymentVatAmount?: Decimal;
  /** The fee's account, where it is not the one that pays. */
  commissionAccountId?: number | null;
  /** The money of a transfer dated ahead is set aside until then. */
  lockFunds?: boolean | null;
  attachedFiles: Consent[];
  sufficientAgreed: boolean;
  historical: boolean;
  psdEnabled: boolean;
  psd: string;
  psdDate: string;
  /** Whose signatures it bears, see `signers`. */
  clientSign: number;
  /**
   * Admits the fields of single order types, such as usPeriod1 or rechargeNumber. They come out as
   * unknown, so a reader has to check their type, and a misspelt field name is not reported.
   */
  [taxOrForeignOrSplit: string]: unknown;
}

/**
 * The optional fields fall back to a transfer type chosen by order type, to no package and to no
 * rejection reason.
 */
export interface OrderPlan {
  orderId: number;
  orderType: number;
  account: AccountPlan;
  other: Party;
  amount: number;
  title: string;
  created: Day;
  paid: Day;
  state: OrderState;
  transferType?: string;
  packageId?: number;
  reason?: string;
}

export function orderRecord(plan: OrderPlan): Order {
  const { account, other, created, paid, state } = plan;
  // One Decimal object serves amount, totalAmount and rechargeAmount, so changing it in place
  // would change them together.
  const amount = money(plan.amount);
  // Taxes are paid for the month before.
  const taxed = monthDay(created, -1, 1);
  // Spreading false adds nothing, so the tax and top-up fields exist only on their own types. A
  // tax order created in May 2024 gets the period 2024 and 04, and the first word of its title as
  // form symbol. A top-up takes each digit of its title as the phone number, so no other digits
  // may stand there, and finds its operator by exact name, or leaves the id undefined. Only new
  // and hidden new orders start unsigned.
  return {
    orderId: plan.orderId,
    orderType: plan.orderType,
    packageId: plan.packageId ?? null,
    realizationDate: state === 'done' ? moment(paid) : null,
    creationDate: moment(created, '09:14:00'),
    recipientNrb: other.nrb ?? null,
    currencyId: currencyIds[account.currency],
    paymentDate: paid,
    transferType: plan.transferType ?? (plan.orderType === orderTypes.foreign ? 'EX' : 'E'),
    rejectionReason: plan.reason ?? null,
    payerName: account.owner.name,
    account: account.name,
    accountId: account.accountId,
    senderNrb: account.nrb,
    ...inState(state),
    currency: account.currency,
    amount,
    totalAmount: amount,
    title: plan.title,
    recipient: other.name,
    recipientName: other.name,
    recipientAddress: null,
    recipientBank: bankNameOf(other.nrb ?? ''),
    splitPayment: false,
    attachedFiles: [],
    sufficientAgreed: true,
    historical: false,
    psdEnabled: true,
    psd: 'Brak kosztów',
    psdDate: paid,
    clientSign: state === 'new' || state === 'hiddenNew' ? 0 : signers.customer,
    ...(plan.orderType === orderTypes.tax && {
      usPayerName: account.owner.name,
      usTypeIdentifier: account.owner.taxNumber.kind,
      usIdentifier: account.owner.taxNumber.number,
      usFormSymbol: plan.title.split(' ')[0],
      usPeriodType: 'M',
      usPeriod1: taxed.slice(0, 4),
      usPeriod2: taxed.slice(5, 7),
      usPeriod3: null,
      usCommitmentIdentifier: null,
    }),
    ...(plan.orderType === orderTypes.recharge && {
      recharge: true,
      rechargeNumber: plan.title.replace(/\D/g, ''),
      rechargeAmount: amount,
      rechargeOperatorId: operators.find(({ name }) => name === other.name)?.mobileRechargeOperatorId,
    }),
  };
}
