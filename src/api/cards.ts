import {
  CardHistoryListResponse,
  CardHoldListResponse,
  CardListResponse,
  CardStatementListResponse,
} from '../models/cards.ts';
import type { RestListQuery } from './listQuery.ts';
import { RestRequest } from './restRequest.ts';

export const fetchCards = (query: RestListQuery) =>
  RestRequest.create('cards', CardListResponse).setListQuery(query);

export const fetchCardHistory = (query: RestListQuery) =>
  RestRequest.create('cards-history', CardHistoryListResponse).setListQuery(query);

export const fetchCardHolds = (query: RestListQuery) =>
  RestRequest.create('cards-holds', CardHoldListResponse).setListQuery(query);

export const fetchCardStatements = (cardId: number, query: RestListQuery) =>
  RestRequest.create('cards', CardStatementListResponse)
    .setPathSuffix(`${cardId}/statements`)
    .setListQuery(query);
