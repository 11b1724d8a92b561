import { MobileOperatorsPage, MobileRechargesPage } from '../models/mobileRecharges';
import { decimal, int, text } from '../registry/kinds';
import { record } from '../registry/record';
import type { RestListQuery } from './listQuery';
import { agreements, newOrder } from './orders';
import { RestRequest } from './restRequest';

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
  RestRequest.create('mobile-recharges', MobileOperatorsPage).setPathSuffix('operators');
