/*
 * Describes a phone top-up order and builds the requests that list top-ups and the operators to
 * choose from. `MobileRechargeRequest` has the `orderStatusId` that `OrderRequest` asks for, so it
 * can go out through `sendPaymentRequest` with the resource `mobile-recharges`.
 */
import { MobileOperatorsPage, MobileRechargesPage } from '../models/mobileRecharges.ts';
import { decimal, int, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import type { RestListQuery } from './listQuery.ts';
import { agreements, newOrder } from './orders.ts';
import { RestRequest } from './restRequest.ts';

export class MobileRechargeRequest extends record('api.RestMobileRechargesCreateRequest', {
  orderStatusId: newOrder,
  accountId: int,
  phoneNumber: text,
  amount: decimal,
  mobileRechargeOperatorId: int,
  ...agreements,
}) {}

export const fetchMobileRecharges = (query: RestListQuery) =>
  RestRequest.create('mobile-recharges', MobileRechargesPage).setListQuery(query);

export const fetchMobileOperators = () =>
  RestRequest.create('mobile-recharges', MobileOperatorsPage)
    .setPathSuffix('operators')
    .setCacheEnabled(false);
