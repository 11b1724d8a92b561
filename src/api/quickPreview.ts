import {
  QuickPreviewBalances,
  QuickPreviewCounters,
  QuickPreviewHistory,
  QuickPreviewOrders,
} from '../models/quickPreview.ts';
import { RestHeaderNames, RestRequest } from './restRequest.ts';

/**
 * Shown before the login: all of it goes with the static token of the current profile, and none is kept. What fails is
 * left out.
 */
const previewRequest = <T>(answer: new () => T, part: string, token: string) =>
  RestRequest.create('notifications', answer)
    .setPathSuffix(part)
    .putHeaderIfAbsent(RestHeaderNames.authToken, token)
    .setCacheEnabled(false)
    .setQuiet();

export const fetchQuickPreviewBalances = (token: string) =>
  previewRequest(QuickPreviewBalances, 'balance', token);

export const fetchQuickPreviewHistory = (token: string) =>
  previewRequest(QuickPreviewHistory, 'history', token);

export const fetchQuickPreviewOrders = (token: string) => previewRequest(QuickPreviewOrders, 'orders', token);

/** What the events bell counts. */
export const fetchEventCounters = (token: string) =>
  previewRequest(QuickPreviewCounters, 'event-centre', token);
