/*
 * Builds unsent requests for past operations: a list shaped by the caller's query, and a summary
 * for one account. The summary sets its own order, by `date` with direction "-", and leaves the
 * cache off.
 */
import { HistoryListResponse, IncomeExpensesChartResponse } from '../models/history.ts';
import { RestListQuery, RestSort } from './listQuery.ts';
import { RestRequest } from './restRequest.ts';

export const fetchHistory = (query: RestListQuery) =>
  RestRequest.create('history', HistoryListResponse).setListQuery(query);

/** By day ("d") or by month ("m"); dates as "yyyy-MM-dd". */
export const fetchIncomeExpenses = (
  accountId: number,
  period: { type: 'd' | 'm'; startDate: string; endDate: string },
) =>
  RestRequest.create('history', IncomeExpensesChartResponse)
    .setPathSuffix(`${accountId}/summary`)
    .setQueryParameters({ type: period.type, startDate: period.startDate, endDate: period.endDate })
    .setListQuery(new RestListQuery({ sorter: [new RestSort({ field: 'date', direction: '-' })] }))
    .setCacheEnabled(false);
