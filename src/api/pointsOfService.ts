import { AtmListResponse, DepartmentListResponse } from '../models/pointsOfService.ts';
import { RestHeaderNames, RestRequest } from './restRequest.ts';

/** Customers find a branch before they log in, too: with a profile's static token. */
export const fetchDepartments = (token: string | null) =>
  RestRequest.create('departments', DepartmentListResponse).putHeaderIfAbsent(
    RestHeaderNames.authToken,
    token,
  );

export const fetchAtms = (token: string | null) =>
  RestRequest.create('atms', AtmListResponse)
    .putHeaderIfAbsent(RestHeaderNames.authToken, token)
    .setResponseLogging(false);
