import { StatementsListResponse } from '../models/accounts.ts';
import { DepositsListResponse } from '../models/deposits.ts';
import type { RestListQuery } from './listQuery.ts';
import { RestRequest } from './restRequest.ts';

export const fetchDeposits = (query: RestListQuery) =>
  RestRequest.create('deposits', DepositsListResponse).setListQuery(query);

export const fetchDepositStatements = (query: RestListQuery) =>
  RestRequest.create('deposits-statements', StatementsListResponse).setListQuery(query);
