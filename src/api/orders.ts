import {
  ExtendedPaymentOrder,
  orderTypes,
  PaymentOrdersPage,
  PaymentPackagesPage,
} from '../models/orders.ts';
import { splitPaymentFields } from '../models/transferFields.ts';
import { bool, decimal, int, listOf, optional, preset, text } from '../registry/kinds.ts';
import { type RecordInstance, record } from '../registry/record.ts';
import type { RestListQuery } from './listQuery.ts';
import { RestRequest } from './restRequest.ts';
import { OrderCreationResponse } from './signing.ts';

/** What is sent to create an order, a top-up or a saved recipient. */
export interface OrderRequest extends RecordInstance {
  orderStatusId: number | null;
}

/** The status that every order is sent with: new, and hidden until it is signed. */
export const newOrder = preset(int, () => -4);
export const orderType = (kind: keyof typeof orderTypes) => preset(int, () => orderTypes[kind]);

/** The terms that the customer was shown, by whether he agreed. */
export const agreements = { agreedFileIds: listOf(int), notAgreedFileIds: listOf(int) };

/** What a payment to a tax office is for. */
export const taxPaymentFields = {
  /** "1" identity card, "2" passport, "N" NIP, "R" REGON, "P" PESEL. */
  usTypeIdentifier: text,
  usIdentifier: text,
  usFormSymbol: text,
  /** "R" year, "P" half-year, "K" quarter, "M" month, "D" ten days, "J" day. */
  usPeriodType: text,
  usPeriod1: int,
  usPeriod2: int,
  usPeriod3: int,
  usCommitmentIdentifier: text,
  usPayerName: text,
  kirId: int,
};

export class PaymentInternalTransferRequest extends record('api.RestOrdersInternalCreateRequest', {
  orderStatusId: newOrder,
  orderType: orderType('domestic'),
  accountId: int,
  recipientName: text,
  recipientNrb: text,
  recipientAddress: text,
  amount: decimal,
  currencyId: int,
  paymentDate: text,
  /** "E" standard, "S" Sorbnet, "B" BlueCash, "X" Express Elixir. */
  transferType: text,
  title: text,
  nip: text,
  ...splitPaymentFields,
  ...agreements,
  lockFunds: optional(bool),
}) {}

export class PaymentOwnTransferRequest extends record('api.RestOrdersOwnCreateRequest', {
  orderStatusId: newOrder,
  orderType: orderType('own'),
  accountId: int,
  recipientNrb: text,
  amount: decimal,
  currencyId: int,
  paymentDate: text,
  title: text,
  lockFunds: optional(bool),
}) {}

export class PaymentUsTransferRequest extends record('api.RestOrdersUsCreateRequest', {
  orderStatusId: newOrder,
  orderType: orderType('tax'),
  accountId: int,
  recipient1: text,
  recipient2: text,
  recipientNrb: text,
  amount: decimal,
  currencyId: int,
  paymentDate: text,
  ...taxPaymentFields,
  lockFunds: optional(bool),
}) {}

export class PaymentExternalTransferRequest extends record('api.RestOrdersExternalCreateRequest', {
  orderStatusId: newOrder,
  orderType: orderType('foreign'),
  accountId: int,
  recipient: text,
  recipientName: text,
  recipientAddress: text,
  foreignRecipientCountryId: int,
  recipientNrb: text,
  foreignBic: text,
  foreignBankName: text,
  foreignBankAddress: text,
  foreignTransactionCosts: text,
  commissionAccountId: int,
  amount: decimal,
  currencyId: int,
  amountInWords: text,
  foreignCurrencyDate: text,
  foreignOrderType: text,
  title: text,
  paymentDate: text,
  contactPerson: text,
  additionalInformations: text,
  notifyEmailAddress: text,
  notifySmsNumber: text,
  ...agreements,
  lockFunds: optional(bool),
}) {}

export type OrderResource = 'orders' | 'mobile-recharges' | 'templates' | 'mobile-recharge-recipients';

/** The bank keeps the order, and the customer signs it next. */
export const sendPaymentRequest = (resource: OrderResource, order: OrderRequest) =>
  RestRequest.create(resource, OrderCreationResponse).setMethod('post').setWrites().setBody(order);

export const fetchOrders = (query: RestListQuery) =>
  RestRequest.create('orders', PaymentOrdersPage).setListQuery(query);

export const fetchExtendedOrder = (orderId: number) =>
  RestRequest.create('orders', ExtendedPaymentOrder)
    .setPathSuffix(`${orderId}/extended`)
    .setCacheEnabled(false);

export const fetchPackages = (query: RestListQuery) =>
  RestRequest.create('orders-packages', PaymentPackagesPage).setListQuery(query);
