import { int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import type { RestListQuery } from './listQuery.ts';
import { RestRequest } from './restRequest.ts';

/** Where the bank has put a confirmation or a statement. */
export class DocumentLinkResponse extends record('api.OperationsApiConfirmationResponse', { url: text }) {}

/** Where the bank has put a printed list. */
export class DownloadListResponse extends record('api.ExportResponse', { url: text }) {}

export class ListColumn extends record('api.FieldTitle', { field: text, title: text }) {}

export class DownloadListRequest extends record('api.ExportRequest', {
  format: text,
  title: text,
  header: listOf(nested(() => ListColumn)),
  columns: listOf(listOf(nested(() => ListColumn))),
}) {}

export class AccountStatementExportRequest extends record('api.StatementsConfirmationRequest', {
  accountId: int,
  format: text,
}) {}

export class DepositStatementExportRequest extends record('api.DepositsStatementsConfirmationRequest', {
  depositId: int,
  format: text,
}) {}

/** Confirmations are written anew each time. */
const fetchConfirmation = (path: string, id: number) =>
  RestRequest.create(path, DocumentLinkResponse).setPathSuffix(`${id}/pdf`).setCacheEnabled(false);

export const fetchOperationConfirmation = (decreeId: number) => fetchConfirmation('history', decreeId);

export const fetchDepositConfirmation = (depositId: number) => fetchConfirmation('deposits', depositId);

export const fetchStandingOrderConfirmation = (orderStatusHistoryId: number) =>
  fetchConfirmation('orders-standings-history', orderStatusHistoryId);

/** The statements of cards are written anew each time, too. */
export const fetchCardStatement = (cardId: number, statementId: number) =>
  RestRequest.create('cards', DocumentLinkResponse)
    .setPathSuffix(`${cardId}/statements/${statementId}`)
    .setCacheEnabled(false);

export const exportAccountStatement = (statementId: string, accountId: number) =>
  RestRequest.create('statements', DocumentLinkResponse)
    .setMethod('post')
    .setPathSuffix(`${encodeURIComponent(statementId)}/export`)
    .setBody(new AccountStatementExportRequest({ accountId, format: 'pdf' }));

export const exportDepositStatement = (statementId: string, depositId: number) =>
  RestRequest.create('deposits-statements', DocumentLinkResponse)
    .setMethod('post')
    .setPathSuffix(`${encodeURIComponent(statementId)}/export`)
    .setBody(new DepositStatementExportRequest({ depositId, format: 'pdf' }));

const scheduleColumns = {
  lp: 'LP',
  date: 'Data',
  capital: 'Kwota kapitału',
  interest: 'Kwota odsetek',
  fullAmount: 'Łączna kwota raty',
};

/** A loan's repayment schedule as the list shows it: the same filters and order, all pages. */
export const downloadCreditSchedule = (query: RestListQuery) =>
  RestRequest.create('credits-schedules', DownloadListResponse)
    .setMethod('post')
    .setPathSuffix('download-list')
    .setListQuery(query)
    .setBody(
      new DownloadListRequest({
        format: 'pdf',
        title: 'Wydruk harmonogramu kredytu',
        header: Object.entries(scheduleColumns).map(([field, title]) => new ListColumn({ field, title })),
      }),
    )
    .setCacheEnabled(false);
