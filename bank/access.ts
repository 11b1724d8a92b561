import { createHash } from 'node:crypto';
import type { IncomingHttpHeaders } from 'node:http';
import type { Caller } from './core.ts';
import { dayOf } from './data/days.ts';
import { bankSettings, basicCredential } from './settings.ts';
import type { BankState } from './state.ts';

export interface ReceivedRequest {
  method: string;
  /** As on the request line. */
  target: string;
  path: string;
  headers: IncomingHttpHeaders;
  body: string;
}

export interface Refusal {
  status: number;
  reason: string;
}

const signedHeaders = [
  'Accept',
  'Content-Length',
  'Content-Type',
  'User-Agent',
  'X-Application-ID',
  'X-Auth-Token',
  'X-Device-ID',
  'X-Timestamp',
];

const sha512 = (text: string): string => createHash('sha512').update(text, 'utf8').digest('hex');

function signatureOf(request: ReceivedRequest): string {
  const headers = signedHeaders.map((name) => {
    const value = request.headers[name.toLowerCase()];
    return value === undefined ? '' : name + value;
  });
  const url = `https://${request.headers.host}${request.target}`;
  return sha512([request.method, url, ...headers, request.body].join('').toLowerCase());
}

/** Wherever the phone is, its token holds the date in Poland, which near midnight may differ from ours. */
function isApplicationToken(token: unknown): boolean {
  const { applicationConstantAndroid, applicationConstantOther, clockToleranceMs } = bankSettings;
  const days = [-clockToleranceMs, clockToleranceMs].map((offset) => dayOf(Date.now() + offset));
  return days.some((day) =>
    [applicationConstantAndroid, applicationConstantOther].some(
      (constant) => sha512(constant + day) === token,
    ),
  );
}

/** What every request must show, whoever sends it. */
export function checkRequest(request: ReceivedRequest): Refusal | undefined {
  const { headers, path } = request;
  const { login, password, configurationUser, configurationPassword, clockToleranceMs } = bankSettings;
  // The BLIK service stands beside the bank's interface and knows the device by a token of its own.
  if (!path.startsWith('mobiles/')) {
    const credential = path.startsWith('mobile-banks/')
      ? basicCredential(configurationUser, configurationPassword)
      : basicCredential(login, password);
    if (headers.authorization !== `Basic ${credential}`) return { status: 401, reason: 'Authorization' };
  }
  if (!isApplicationToken(headers['x-application-id'])) return { status: 403, reason: 'X-Application-ID' };
  if (!headers['x-device-id']) return { status: 403, reason: 'X-Device-ID' };
  const timestamp = String(headers['x-timestamp']);
  if (!/^\d+$/.test(timestamp) || Math.abs(Number(timestamp) * 1000 - Date.now()) > clockToleranceMs)
    return { status: 403, reason: 'X-Timestamp' };
  if (headers['x-signature'] !== signatureOf(request)) return { status: 403, reason: 'X-Signature' };
  return undefined;
}

/** Asked before the customer can have a token. */
const withoutToken =
  /^(mobile-banks\/|mobile-devices\/register\/|auth\/login\/|test\/|system\/mobile$|mobiles\/)/;

/** Served to the device alone, also while nobody is logged in. */
const withStaticToken =
  /^(user\/(status|bank)$|notifications\/|mobile-push|authorization\/|mobile-qr-login\/|currencies|blik|departments|atms)/;

/** The owner of the request's token, nothing where none is wanted, or a refusal. */
export function findCaller(request: ReceivedRequest, state: BankState): Caller | Refusal | undefined {
  if (withoutToken.test(request.path)) return undefined;
  const refusal = { status: 401, reason: 'X-Auth-Token' };
  const token = request.headers['x-auth-token'];
  const { sessions, devices } = state.data;
  const session = sessions.find((candidate) => candidate.token === token);
  const device = session
    ? devices.find((candidate) => candidate.mobileId === session.mobileId)
    : devices.find((candidate) => Object.values(candidate.staticTokens).includes(String(token)));
  if (!device || device.deviceId !== request.headers['x-device-id']) return refusal;
  if (session) {
    if (Date.now() - session.lastUse > bankSettings.sessionIdleMs) {
      sessions.splice(sessions.indexOf(session), 1);
      return refusal;
    }
    session.lastUse = Date.now();
    return { device, profile: session.profile, session };
  }
  const profile = Object.entries(device.staticTokens).find(([, own]) => own === token)?.[0];
  return profile && withStaticToken.test(request.path) ? { device, profile, session: null } : refusal;
}
