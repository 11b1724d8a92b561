import { BankMessageCategoryList, BankMessageListResponse } from '../models/bankMessages.ts';
import { int, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import type { RestListQuery } from './listQuery.ts';
import { RestRequest } from './restRequest.ts';

export class BankMessageSendRequest extends record('api.BankMessagesApiCreateMessageRequest', {
  bankMessageCategoryId: int,
  title: text,
  content: text,
}) {}

export const fetchBankMessages = (query: RestListQuery) =>
  RestRequest.create('bank-messages', BankMessageListResponse).setListQuery(query);

export const fetchBankMessageThread = (messageId: number) =>
  RestRequest.create('bank-messages', BankMessageListResponse).setPathSuffix(messageId);

export const fetchBankMessageCategories = () =>
  RestRequest.create('bank-messages', BankMessageCategoryList).setPathSuffix('categories');

export const markBankMessageReceived = (messageId: number) =>
  RestRequest.create('bank-messages').setMethod('put').setPathSuffix(`${messageId}/received`).setQuiet();

export const sendNewBankMessage = (message: BankMessageSendRequest) =>
  RestRequest.create('bank-messages').setMethod('post').setWrites().setBody(message);

/** A reply keeps the thread's category and subject; the bank wants these two values in their place. */
export const sendBankMessageReply = (messageId: number, content: string) =>
  sendNewBankMessage(
    new BankMessageSendRequest({ bankMessageCategoryId: 0, title: 'ODP.:', content }),
  ).setPathSuffix(messageId);
