/*
 * Describes the recipients that a customer can save and builds the requests that list them. The
 * three request types share the preset `orderStatusId` of orders, so they can go out through
 * `sendPaymentRequest`, with `templates` or `mobile-recharge-recipients` as the resource. Phone
 * numbers have a path of their own, so showing all saved recipients takes both fetches.
 */
import { MobileRechargeRecipientsListResponse, TemplatesListResponse } from '../models/recipients.ts';
import { splitPaymentFields } from '../models/transferFields.ts';
import { bool, decimal, int, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import type { RestListQuery } from './listQuery.ts';
import { newOrder, orderType, taxPaymentFields } from './orders.ts';
import { RestRequest } from './restRequest.ts';

/**
 * `orderStatusId` stands near the end here. Fields are written in the order declared and a test
 * compares the whole text, so moving one changes what is sent.
 */
export class RecipientInternalRequest extends record('api.RestTemplatesInternalCreateRequest', {
  orderType: orderType('domestic'),
  name: text,
  accountId: int,
  recipient: text,
  recipientName: text,
  recipientNrb: text,
  recipientAddress: text,
  amount: decimal,
  currencyId: int,
  transferType: text,
  title: text,
  favorite: bool,
  trusted: bool,
  orderStatusId: newOrder,
  ...splitPaymentFields,
}) {}

export class RecipientUsRequest extends record('api.RestTemplatesUsCreateRequest', {
  orderStatusId: newOrder,
  orderType: orderType('tax'),
  name: text,
  accountId: int,
  recipient1: text,
  recipient2: text,
  recipientName: text,
  recipientAddress: text,
  recipientNrb: text,
  amount: decimal,
  currencyId: int,
  paymentDate: text,
  ...taxPaymentFields,
  trusted: bool,
  favorite: bool,
}) {}

/**
 * Has no order type and no `trusted` or `favorite` field, unlike the other two.
 */
export class RecipientMobileRequest extends record('api.RestMobileRechargesRecipientsCreateRequest', {
  orderStatusId: newOrder,
  recipientName: text,
  accountId: int,
  phoneNumber: text,
  amount: decimal,
  mobileRechargeOperatorId: int,
}) {}

/** The saved recipients but phone numbers. */
export const fetchTemplates = (query: RestListQuery) =>
  RestRequest.create('templates', TemplatesListResponse).setListQuery(query);

export const fetchMobileRechargeRecipients = (query: RestListQuery) =>
  RestRequest.create('mobile-recharge-recipients', MobileRechargeRecipientsListResponse).setListQuery(query);
