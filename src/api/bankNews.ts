import { BankNews, BankNewsListResponse, type BankNewsStatus, bankNewsStatuses } from '../models/bankNews.ts';
import { int } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { RestFilter, RestListQuery, RestSort } from './listQuery.ts';
import { RestRequest } from './restRequest.ts';

export class NewsStatusChangeRequest extends record('api.BankNewsStatusRequest', { status: int }) {}

export const fetchBankNews = (query: RestListQuery) =>
  RestRequest.create('bank-news', BankNewsListResponse).setListQuery(query);

export const fetchBankNewsItem = (newsId: number) =>
  RestRequest.create('bank-news', BankNews).setPathSuffix(newsId);

/** What the customer has not answered yet; the news that must be answered come first. */
export const fetchNewsToRead = () =>
  fetchBankNews(
    new RestListQuery({
      filters: [
        new RestFilter({ field: 'status', header: '', matchMode: '=', value: '0' }),
        new RestFilter({ field: 'current', header: '', matchMode: '=', value: 't' }),
      ],
      sorter: [new RestSort({ field: 'requiredAccept', direction: '-' })],
    }),
  )
    .setCacheEnabled(false)
    .setQuiet();

export const updateBankNewsStatus = (newsId: number, answer: BankNewsStatus) =>
  RestRequest.create('bank-news')
    .setMethod('put')
    .setPathSuffix(`${newsId}/status`)
    .setWrites()
    .setBody(new NewsStatusChangeRequest({ status: bankNewsStatuses.indexOf(answer) }));
