import { MobilePushListResponse, MobilePushMessage } from '../models/push.ts';
import type { RestListQuery } from './listQuery.ts';
import { RestRequest } from './restRequest.ts';

export const fetchPushMessages = (query: RestListQuery) =>
  RestRequest.create('mobile-push', MobilePushListResponse).setListQuery(query);

/** `token`: the static one of the profile that the message was sent to. */
export const fetchPushMessage = (pushId: number, token: string) =>
  RestRequest.create('mobile-push', MobilePushMessage).setPathSuffix(pushId).setLasting(token);
