import type { JsonMap } from '../registry/json.ts';
import { bool, decimal, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { AmountWithCurrency } from './accounts.ts';
import { parseAmountValue } from './amount.ts';
import { listFields } from './list.ts';
import {
  codeDescriptions,
  insuranceAmounts,
  insuranceFields,
  recipientLines,
  splitPaymentFields,
  taxFields,
  titleLines,
} from './transferFields.ts';

/** The bank's numbers for the kinds of orders; those of saved recipients are the same. */
export const orderTypes = {
  domestic: 1,
  socialInsurance: 2,
  tax: 3,
  foreign: 4,
  own: 5,
  payroll: 8,
  phone: 25,
} as const;

export type OrderType = (typeof orderTypes)[keyof typeof orderTypes];

/** Terms that belong to one order or top-up, and whether the customer has agreed. */
export class OrderConsent extends record('models_payment_attached_file.AttachedFileModel', {
  id: int,
  name: text,
  content: text,
  link: bool,
  required: bool,
  agreed: bool,
}) {}

/** All kinds of transfers in one shape; what does not belong to a kind is missing. */
const orderFields = {
  orderId: int,
  externalId: text,
  /** One of `orderTypes`. */
  orderType: int,
  packageId: int,
  realizationDate: text,
  creationDate: text,
  ...recipientLines,
  recipientNrb: text,
  currencyId: int,
  ...titleLines,
  paymentDate: text,
  /** How fast and which way: "E", "EX", "S", "X", "B", "M". */
  transferType: text,
  notifyEmail: bool,
  notifyEmailAddress: text,
  notifySms: bool,
  notifySmsNumber: text,
  ...insuranceFields,
  zusPayerAddress: text,
  ...insuranceAmounts,
  ...taxFields,
  rejectionReason: text,
  errorReason: text,
  usPayerName: text,
  payerName: text,
  foreignTransactionCosts: text,
  foreignBic: text,
  amountInWords1: text,
  amountInWords2: text,
  foreignCurrencyDate: text,
  foreignRecipientCountryId: int,
  foreignOrderType: text,
  decreeId: int,
  /** The account that pays. */
  account: text,
  accountId: int,
  senderNrb: text,
  /** See `orderStatusNames`. */
  orderStatusId: int,
  status: text,
  icon: text,
  foreignCountryName: text,
  foreignBankName: text,
  additionalInformations: text,
  contactPerson: text,
  commissionAccountId: int,
  currency: text,
  clientSign: int,
  amount: decimal,
  errorDescription: text,
  totalAmount: decimal,
  foreignBankAddress: text,
  resource: text,
  /** What the transfer costs, in a sentence. */
  psd: text,
  psdDate: text,
  title: text,
  recipient: text,
  lockedBy: decimal,
  lockFunds: bool,
  recipientName: text,
  recipientAddress: text,
  ...splitPaymentFields,
  attachedFiles: listOf(nested(() => OrderConsent)),
  sufficientAgreed: bool,
  /** Done with; no longer among the current orders. */
  historical: bool,
  nip: text,
  type: text,
  recipientBank: text,
  ...codeDescriptions,
  foreignTransactionCostsDescription: text,
  foreignCurrencyDateDescription: text,
  foreignOrderTypeDescription: text,
  psdEnabled: bool,
  mobileActions: text,
};

export class PaymentOrder extends record('models_payment.PaymentModel', orderFields) {
  /** The extended form of an order is an order, too. */
  static override [Symbol.hasInstance](value: unknown): boolean {
    const type = (value as object | null)?.constructor;
    return type === PaymentOrder || type === ExtendedPaymentOrder;
  }
}

/** One order with its phone top-up, as the bank answers it for a single order. */
export class ExtendedPaymentOrder extends record('models_payment.PaymentExtendedModel', {
  ...orderFields,
  recharge: bool,
  rechargeNumber: text,
  rechargeAmount: decimal,
  rechargeOperatorId: int,
}) {}

export class PaymentOrdersPage extends record('models_payment.PaymentListModel', {
  ...listFields,
  orders: listOf(nested(() => PaymentOrder)),
}) {}

/** Orders that are signed and sent together; `type` 2 is payroll. */
export class PaymentPackage extends record('models_package.PackageModel', {
  packageId: int,
  name: text,
  paymentDate: text,
  type: int,
  creationDate: text,
  statusName: text,
  icon: text,
  statusUser: int,
  /** See `orderStatusNames`. */
  status: int,
  currencyId: int,
  currency: text,
  resource: text,
  ordersCount: int,
  amount: decimal,
  clientSign: int,
  tppId: text,
  tppTransactionId: text,
  mobileActions: text,
  restResource: text,
}) {}

export class PaymentPackagesPage extends record('models_package.PackageListModel', {
  ...listFields,
  ordersPackages: listOf(nested(() => PaymentPackage)),
}) {}

/** How many orders of a package are in one currency, and their total. */
export class PackageSummaryItem {
  constructor(
    readonly currency: string | null,
    readonly totalAmount: number | null,
    readonly count: number | null,
  ) {}

  /** The bank may leave out either; a sum that is no number is an error. */
  static fromSummary(row: JsonMap): PackageSummaryItem {
    const isSummed = (row.get('totalAmount') ?? null) !== null;
    const amount = isSummed ? AmountWithCurrency.fromSummary(row, 'totalAmount').amount : null;
    const currency = (row.get('currency') ?? null) as string | null;
    return new PackageSummaryItem(currency, amount, parseAmountValue(row.get('orderId')));
  }
}
