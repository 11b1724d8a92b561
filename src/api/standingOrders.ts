import { StandingOrderHistoryPage, StandingOrdersPage } from '../models/standingOrders.ts';
import type { RestListQuery } from './listQuery.ts';
import { RestRequest } from './restRequest.ts';

export const fetchStandingOrders = (query: RestListQuery) =>
  RestRequest.create('orders-standings', StandingOrdersPage).setListQuery(query);

export const fetchStandingOrderHistory = (orderStandingId: number, query: RestListQuery) =>
  RestRequest.create('orders-standings-history', StandingOrderHistoryPage)
    .setPathSuffix(orderStandingId)
    .setListQuery(query);
