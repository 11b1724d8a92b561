import type { RestListQuery } from './listQuery.ts';

export type RestMethod = 'get' | 'post' | 'put' | 'patch' | 'delete';

/** What a request's answer is read as: a record, the body's text as it came, or nothing. */
export type AnswerType<T> = (new () => T) | 'text' | 'none';

/** The headers that the application writes or reads. */
export const RestHeaderNames = {
  errorCode: 'X-Error-Code',
  timestamp: 'X-Timestamp',
  signature: 'X-Signature',
  deviceId: 'X-Device-ID',
  applicationId: 'X-Application-ID',
  authToken: 'X-Auth-Token',
  authorization: 'Authorization',
  userAgent: 'User-Agent',
  contentLength: 'Content-Length',
  contentType: 'Content-Type',
  accept: 'Accept',
} as const;

/** Where a request goes and which certificate must answer there. */
export interface RestConnectionSettings {
  /** The one certificate that is trusted, as PEM text. */
  certificate: string;
}

/**
 * One call to the bank, described whole: path, headers, body and answer. `send` in `core/rest` carries it
 * out. Every setter answers the request itself.
 */
export class RestRequest<T = unknown> {
  method: RestMethod = 'get';
  baseUrl: string | null = null;
  pathSuffix: string | null = null;
  body: object | null = null;
  /** Milliseconds until the connection must stand. */
  timeout: number | null = null;
  connection: RestConnectionSettings | null = null;
  errorHook = true;
  /** The application asks by itself, and no customer waits for the answer. */
  quiet = false;
  cache = true;
  /** Outlives the session: its answer still counts after a logout and a change of profile, and a 401 to it ends none. */
  lasting = false;
  responseLogging = true;
  /** Creates, signs, confirms or pays: the answer may take longer. */
  writes = false;
  /** Whoever sends it makes the best of an answer that cannot be read as a whole. */
  lenient = false;
  /**
   * The customer logs in or shows who he is: a refusal may count as a wrong PIN, and a 410 says that he is blocked, unless
   * the bank then tells otherwise.
   */
  proves = false;
  listQuery: RestListQuery | null = null;
  query = new Map<string, string>();
  readonly headers = new Map<string, string>();
  /** What is sent and signed; filled in on the way out. */
  bodyText = '';
  url = '';

  private constructor(
    readonly path: string,
    readonly answer: AnswerType<T>,
  ) {}

  static create<T>(path: string, answer: new () => T): RestRequest<T>;
  static create(path: string, answer: 'text'): RestRequest<string>;
  static create(path: string, answer?: 'none'): RestRequest<null>;
  static create<T>(path: string, answer: AnswerType<T> = 'none'): RestRequest<T> {
    return new RestRequest(path, answer);
  }

  /** For one sending: what is filled in on the way out stays out of this description. */
  copy(): RestRequest<T> {
    const copy = new RestRequest(this.path, this.answer);
    return Object.assign(copy, this, { headers: new Map(this.headers) });
  }

  setMethod(method: RestMethod): this {
    this.method = method;
    return this;
  }

  setPathSuffix(suffix: string | number): this {
    this.pathSuffix = String(suffix);
    return this;
  }

  /** Off: the answer comes from the bank and is not kept. */
  setCacheEnabled(enabled: boolean): this {
    this.cache = enabled;
    return this;
  }

  /**
   * Sends this `token`, for a page that lies over all screens and goes on when the session ends. Without a token the
   * request belongs to the session.
   */
  setLasting(token: string | null | undefined, header: string = RestHeaderNames.authToken): this {
    if (token == null) return this;
    this.lasting = true;
    return this.putHeaderIfAbsent(header, token).setCacheEnabled(false);
  }

  setResponseLogging(enabled: boolean): this {
    this.responseLogging = enabled;
    return this;
  }

  /** Off: the application's reactions to 401 and 503 stay away. */
  setErrorHookEnabled(enabled: boolean): this {
    this.errorHook = enabled;
    return this;
  }

  /** The bank's maintenance then changes no page; a session that the bank ended is over all the same. */
  setQuiet(quiet = true): this {
    this.quiet = quiet;
    return this;
  }

  setWrites(): this {
    this.writes = true;
    return this;
  }

  setLenient(): this {
    this.lenient = true;
    return this;
  }

  setProves(): this {
    this.proves = true;
    return this;
  }

  setQueryParameters(query: Record<string, string> | Map<string, string>): this {
    this.query = new Map(query instanceof Map ? query : Object.entries(query));
    return this;
  }

  setBody(body: object): this {
    this.body = body;
    return this;
  }

  setListQuery(query: RestListQuery): this {
    this.listQuery = query;
    return this;
  }

  /** The first value stays, also an empty one: what a caller sets wins over every default. */
  putHeaderIfAbsent(name: string, value: string | null | undefined): this {
    if (value != null && !this.headers.has(name)) this.headers.set(name, value);
    return this;
  }

  setBaseUrlIfAbsent(baseUrl: string): this {
    this.baseUrl ??= baseUrl;
    return this;
  }

  applyDefaultTimeout(): this {
    this.timeout ??= 15_000;
    return this;
  }

  setConnectionSettingsIfAbsent(connection: RestConnectionSettings | null): this {
    this.connection ??= connection;
    return this;
  }
}
