import { StatementsListResponse } from '../models/accounts';
import { DepositsListResponse } from '../models/deposits';
import type { RestListQuery } from './listQuery';
import { RestRequest } from './restRequest';

export const fetchDeposits = (query: RestListQuery) =>
  RestRequest.create('deposits', DepositsListResponse).setListQuery(query);

export const fetchDepositStatements = (query: RestListQuery) =>
  RestRequest.create('deposits-statements', StatementsListResponse).setListQuery(query);
