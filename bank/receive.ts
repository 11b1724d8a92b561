import { setTimeout as sleep } from 'node:timers/promises';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import type { MiddlewareHandler } from 'hono';
import { checkRequest, findCaller, type ReceivedRequest } from './access.ts';
import { type BankContext, type BankEnv, type Core, errorAnswer, type RequestRecord } from './core.ts';
import type { Fault } from './faults.ts';
import { encode } from './json.ts';

const messages: Record<number, string> = {
  401: 'Sesja wygasła. Zaloguj się ponownie.',
  403: 'Brak dostępu.',
  410: 'Dostęp do aplikacji został zablokowany. Skontaktuj się z bankiem.',
};

const restRoot = '/restapi/';

/** A bank that runs for days must not grow without end. */
const keptRequests = 10_000;

/** Documents are opened by viewers that know none of the bank's headers; their addresses cannot be guessed. */
const isDocument = (path: string): boolean => /^(documents|files)\//.test(path);

function cut(c: BankContext): Response {
  c.env.incoming.socket.destroy();
  return RESPONSE_ALREADY_SENT;
}

async function sendHalf(c: BankContext): Promise<Response> {
  const whole = Buffer.from(await c.res.arrayBuffer());
  const { outgoing, incoming } = c.env;
  outgoing.writeHead(c.res.status, { 'Content-Type': 'application/json', 'Content-Length': whole.length });
  outgoing.write(whole.subarray(0, Math.floor(whole.length / 2)), () => incoming.socket.destroy());
  return RESPONSE_ALREADY_SENT;
}

function faultAnswer(fault: Fault | undefined): Response | undefined {
  if (fault?.kind === 'html') {
    const page = '<html><body><h1>Przerwa techniczna</h1></body></html>';
    return new Response(page, { status: fault.status ?? 200, headers: { 'Content-Type': 'text/html' } });
  }
  if (fault?.kind === 'answer') {
    const text = typeof fault.json === 'string' ? fault.json : encode(fault.json);
    return new Response(text, {
      status: fault.status ?? 200,
      headers: { 'Content-Type': 'application/json' },
    });
  }
  if (fault?.kind !== 'error') return undefined;
  const status = fault.status ?? 500;
  if (fault.errorCode) return new Response(null, { status, headers: { 'X-Error-Code': fault.errorCode } });
  return errorAnswer(
    status,
    fault.message ?? messages[status] ?? 'Błąd systemu banku.',
    fault.code ?? status,
  );
}

/** Notes each request, lets the ordered faults happen and turns away whoever shows wrong credentials. */
export const receive =
  (core: Core): MiddlewareHandler<BankEnv> =>
  async (c, next) => {
    const { incoming, outgoing } = c.env;
    const target = incoming.url ?? '/';
    const [fullPath = '', query = ''] = target.split(/\?(.*)/s);
    const path = fullPath.startsWith(restRoot) ? fullPath.slice(restRoot.length) : fullPath.slice(1);
    const method = incoming.method ?? 'GET';
    const fault = core.faults.takeFor(method, path);
    const record: RequestRecord = {
      method,
      path,
      query,
      headerNames: incoming.rawHeaders.filter((_, index) => index % 2 === 0),
      body: await c.req.text(),
      arrived: Date.now(),
      ended: null,
      status: null,
      refused: null,
      fault: fault?.kind ?? null,
      token: null,
      profile: null,
    };
    core.requests.push(record);
    if (core.requests.length > keptRequests) core.requests.shift();
    c.set('record', record);
    outgoing.on('close', () => {
      record.ended = Date.now();
      record.status = outgoing.writableFinished ? outgoing.statusCode : null;
    });

    if (fault?.delay) await sleep(fault.delay);
    if (fault?.kind === 'cut-before') return cut(c);
    const failure = faultAnswer(fault);
    if (failure) return failure;

    if (!isDocument(path)) {
      const request: ReceivedRequest = { method, target, path, headers: incoming.headers, body: record.body };
      const caller = checkRequest(request) ?? findCaller(request, core.state);
      if (caller && 'reason' in caller) {
        record.refused = caller.reason;
        return errorAnswer(caller.status, messages[caller.status] ?? '', caller.status);
      }
      if (caller) {
        c.set('caller', caller);
        record.token = caller.session ? 'session' : 'static';
        record.profile = caller.profile;
      }
    }

    await next();
    // Written before the answer leaves: what a customer ordered stands, whatever becomes of the connection.
    if (method !== 'GET') core.state.save();
    if (fault?.kind === 'cut-after' || fault?.kind === 'half') {
      const sent = fault.kind === 'half' ? await sendHalf(c) : cut(c);
      c.res = undefined;
      c.res = sent;
    }
    return undefined;
  };
