import { bool, decimal, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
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

/** Somebody whom the customer has saved to pay again. */
export type Recipient = RecipientTemplate | MobileRechargeRecipient;

export class RecipientTemplate extends record('models_recipient.RecipientModel', {
  templateId: int,
  /** The customer's own name of the recipient: the one that lists show and search. */
  name: text,
  /** One of `orderTypes`. */
  orderType: int,
  type: text,
  orderStatusId: int,
  realizationDate: text,
  creationDate: text,
  ...recipientLines,
  recipientNrb: text,
  currencyId: int,
  ...titleLines,
  transferType: text,
  notifyEmail: bool,
  notifyEmailAddress: text,
  notifySms: bool,
  notifySmsNumber: text,
  ...insuranceFields,
  zusPayerAddress: text,
  ...insuranceAmounts,
  ...taxFields,
  usPayerName: text,
  favorite: bool,
  /** Transfers to this recipient need no signature. */
  trusted: bool,
  foreignTransactionCosts: text,
  foreignTransactionCostsDescription: text,
  foreignBic: text,
  foreignCurrencyDate: text,
  foreignCurrencyDateDescription: text,
  foreignRecipientCountryId: int,
  foreignOrderType: text,
  foreignOrderTypeDescription: text,
  commissionAccountId: int,
  account: text,
  accountId: int,
  senderNrb: text,
  foreignCountryName: text,
  foreignBankName: text,
  foreignBankAddress: text,
  amount: decimal,
  totalAmount: decimal,
  currency: text,
  resource: text,
  amountInWords1: text,
  amountInWords2: text,
  contactPerson: text,
  additionalInformations: text,
  title: text,
  recipient: text,
  avatar: text,
  ...splitPaymentFields,
  nip: text,
  recipientBank: text,
  ...codeDescriptions,
  mobileActions: text,
  recipientName: text,
  recipientAddress: text,
}) {}

export class TemplatesListResponse extends record('models_recipient.RecipientListModel', {
  ...listFields,
  templates: listOf(nested(() => RecipientTemplate)),
}) {}

/** A saved phone number. */
export class MobileRechargeRecipient extends record('models_mobile_recharge.MobileRechargeRecipientModel', {
  rechargeRecipientId: int,
  phoneNumber: text,
  accountId: int,
  amount: decimal,
  recipientName: text,
  mobileRechargeOperatorId: int,
  operatorName: text,
  orderType: int,
  currency: text,
  currencyId: int,
  mobileActions: text,
}) {
  get templateId(): number | null {
    return this.rechargeRecipientId;
  }

  get name(): string | null {
    return this.recipientName;
  }
}

export class MobileRechargeRecipientsListResponse extends record(
  'models_mobile_recharge.MobileRechargeRecipientListModel',
  { ...listFields, templates: listOf(nested(() => MobileRechargeRecipient)) },
) {}
