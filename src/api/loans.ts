/*
 * Builds the requests for credits, their history, schedules and tranches. Each function ties one
 * path to the type its answer is read as and passes the caller's list query on unchanged. Nothing
 * is sent here, and the cache stays on by default.
 */
import {
  CreditHistoryListResponse,
  CreditListResponse,
  CreditScheduleListResponse,
  CreditTrancheListResponse,
} from '../models/loans.ts';
import type { RestListQuery } from './listQuery.ts';
import { RestRequest } from './restRequest.ts';

export const fetchCredits = (query: RestListQuery) =>
  RestRequest.create('credits', CreditListResponse).setListQuery(query);

export const fetchCreditHistory = (query: RestListQuery) =>
  RestRequest.create('credits-history', CreditHistoryListResponse).setListQuery(query);

export const fetchCreditSchedule = (query: RestListQuery) =>
  RestRequest.create('credits-schedules', CreditScheduleListResponse).setListQuery(query);

export const fetchCreditTranches = (query: RestListQuery) =>
  RestRequest.create('credits-tranches', CreditTrancheListResponse).setListQuery(query);
