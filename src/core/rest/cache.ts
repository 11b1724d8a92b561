import { Subject } from 'rxjs';
import { RestHeaderNames, type RestRequest } from '../../api/restRequest.ts';
import type { RestResponse } from './restResponse.ts';

interface Entry {
  request: RestRequest;
  response: RestResponse;
}

/** When a request was sent: in which session, and after how many changes that the bank had announced. */
export interface Moment {
  readonly session: number;
  readonly changes: number;
}

const tokenOf = (request: RestRequest) => request.headers.get(RestHeaderNames.authToken);

const isSame = (one: RestRequest, other: RestRequest): boolean =>
  one.url === other.url && one.answer === other.answer && tokenOf(one) === tokenOf(other);

/** Answers to GET requests, until the bank announces a change or the customer's session ends. */
class ResponseCache {
  private entries: Entry[] = [];
  private moment: Moment = { session: 0, changes: 0 };
  private readonly cleared = new Subject<void>();

  /** Tells open event streams that their session has ended. */
  readonly sessionEnd = this.cleared.asObservable();

  get now(): Moment {
    return this.moment;
  }

  isSessionOf(sent: Moment): boolean {
    return sent.session === this.moment.session;
  }

  find(request: RestRequest): RestResponse | undefined {
    return this.entries.find((entry) => isSame(entry.request, request))?.response;
  }

  /** An answer that was on its way when something changed may be old already: it is not kept. */
  add(request: RestRequest, response: RestResponse, sent: Moment): boolean {
    if (sent !== this.moment) return false;
    this.entries = this.entries.filter((entry) => !isSame(entry.request, request));
    this.entries.push({ request, response });
    return true;
  }

  /** `path` as requests name it: "accounts", "orders-packages". */
  invalidateResource(path: string): void {
    this.entries = this.entries.filter((entry) => entry.request.path !== path);
    this.moment = { ...this.moment, changes: this.moment.changes + 1 };
  }

  /** At a logout and a change of profile: requests under way then end as cancelled. */
  clear(): void {
    this.entries = [];
    this.moment = { session: this.moment.session + 1, changes: 0 };
    this.cleared.next();
  }
}

export const RestResponseCache = new ResponseCache();
