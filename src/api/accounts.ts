import {
  AccountLimitsLeftResponse,
  AccountsListResponse,
  AmountWithCurrency,
  PendingOperationsListResponse,
  StatementsListResponse,
} from '../models/accounts.ts';
import { ProductListsResponse } from '../models/products.ts';
import { writeDecimal } from '../registry/json.ts';
import type { RestListQuery } from './listQuery.ts';
import { RestRequest } from './restRequest.ts';

/** All accounts; for sums, add a list query. */
export const fetchAccounts = () => RestRequest.create('accounts', AccountsListResponse);

/** What an amount in another currency comes to in the account's own. */
export const fetchExchangeRate = (accountId: number, currencyId: number, amount: number) =>
  RestRequest.create('accounts', AmountWithCurrency)
    .setPathSuffix(`${accountId}/exchange-rate`)
    .setQueryParameters({ currencyId: String(currencyId), amount: writeDecimal(amount) })
    .setCacheEnabled(false)
    .setQuiet();

export const fetchPendingOperations = (accountId: number, query: RestListQuery) =>
  RestRequest.create('accounts', PendingOperationsListResponse)
    .setPathSuffix(`pending-operations/${accountId}`)
    .setListQuery(query);

export const fetchAccountStatements = (query: RestListQuery) =>
  RestRequest.create('statements', StatementsListResponse).setListQuery(query);

export const fetchAccountLimits = () =>
  RestRequest.create('limits', AccountLimitsLeftResponse)
    .setPathSuffix('3/client/left')
    .setCacheEnabled(false);

/** The products beside the accounts, as far as the customer may see them. */
export const fetchProductLists = (kinds: ('cards' | 'credits' | 'deposits')[]) =>
  RestRequest.create('resources', ProductListsResponse).setPathSuffix(kinds.join(','));
