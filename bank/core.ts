import type { HttpBindings } from '@hono/node-server';
import type { Context, Hono } from 'hono';
import type { Approvals } from './approvals.ts';
import type { Authorizations } from './authorizations.ts';
import type { Blik } from './blik.ts';
import type { Bookings } from './bookings.ts';
import type { Payment } from './carriedOut.ts';
import type { Credentials } from './credentials.ts';
import type { World } from './data/world.ts';
import type { Documents } from './documents.ts';
import type { EventHub } from './events.ts';
import type { FaultKind, FaultTable } from './faults.ts';
import { encode } from './json.ts';
import type { Manners } from './manners.ts';
import type { Notices } from './notices.ts';
import type { Person } from './person.ts';
import type { Push } from './push.ts';
import type { BankState, Device, Session } from './state.ts';

/** One request as it arrived, for tests that count calls and look at their order. */
export interface RequestRecord {
  method: string;
  /** Below "restapi/": "accounts", "auth/login/challenge"; elsewhere the whole path without its first "/". */
  path: string;
  query: string;
  headerNames: string[];
  body: string;
  arrived: number;
  ended: number | null;
  /** Null when no whole answer left the bank. */
  status: number | null;
  /** What was wrong with the request's credentials or signature. */
  refused: string | null;
  fault: FaultKind | null;
  token: 'session' | 'static' | null;
  profile: string | null;
}

/** Who asks: the device by its token, one of the customer's profiles, and the session when there is one. */
export interface Caller {
  device: Device;
  profile: string;
  session: Session | null;
}

export interface BankEnv {
  Bindings: HttpBindings;
  Variables: { record: RequestRecord; caller: Caller };
}

export type BankContext = Context<BankEnv>;
export type BankApp = Hono<BankEnv>;

/** What the routes work with. */
export interface Core {
  state: BankState;
  credentials: Credentials;
  authorizations: Authorizations;
  manners: Manners;
  bookings: Bookings;
  /** By profile key. */
  worlds: Map<string, World>;
  documents: Documents;
  events: EventHub;
  push: Push;
  notices: Notices;
  blik: Blik;
  colleague: Person;
  approvals: Approvals;
  faults: FaultTable;
  requests: RequestRecord[];
  payments: Payment[];
  certificate: string;
  /** "localhost:PORT", known once the bank listens. */
  address: string;
}

/** A refusal that the customer reads. */
export class BankError extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly code = status,
  ) {
    super(message);
  }
}

const jsonType = 'application/json;charset=UTF-8';

export const answer = (value: unknown, status = 200): Response =>
  new Response(encode(value), { status, headers: { 'Content-Type': jsonType } });

/** With a type, since the server would else name its own, which is none that the application reads. */
export const noContent = (): Response =>
  new Response(null, { status: 204, headers: { 'Content-Type': jsonType } });

export const errorAnswer = (status: number, message: string, code: number): Response =>
  answer({ errors: [{ message, code }], message, code }, status);

/** What the asking profile has at the bank. */
export const worldOf = (core: Core, c: BankContext): World => core.worlds.get(c.var.caller.profile)!;

export type Body = Record<string, unknown>;

export function bodyOf(c: BankContext): Body {
  try {
    const body: unknown = JSON.parse(c.var.record.body);
    if (body && typeof body === 'object' && !Array.isArray(body)) return body as Body;
  } catch {
    // Answered below, as any other text that is no record.
  }
  throw new BankError(400, 'Nieprawidłowa treść żądania.');
}
