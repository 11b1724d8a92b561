import { StandingOrderHistoryPage, StandingOrdersPage } from '../models/standingOrders';
import type { RestListQuery } from './listQuery';
import { RestRequest } from './restRequest';

export const fetchStandingOrders = (query: RestListQuery) =>
  RestRequest.create('orders-standings', StandingOrdersPage).setListQuery(query);

export const fetchStandingOrderHistory = (orderStandingId: number, query: RestListQuery) =>
  RestRequest.create('orders-standings-history', StandingOrderHistoryPage)
    .setPathSuffix(orderStandingId)
    .setListQuery(query);
