import * as http from 'node:http';
import type { Socket } from 'node:net';
import { HostError } from '../../src/platform/host.ts';
import { type Call, type Channel, method } from '../channel.ts';
import { connect } from '../connection.ts';

/** One exchange on a connection of its own; what the server sees is what the page gave. */
export const httpChannel: Channel = {
  send: method(
    {
      method: 'text',
      url: 'text',
      headers: 'list',
      body: 'text?',
      certificate: 'text?',
      connectTimeout: 'count',
    },
    async ({ method, url, headers, body, certificate, connectTimeout }, call) => {
      const address = parseAddress(url);
      const head = {
        method,
        path: requestTarget(url),
        headers: wireHeaders(headers, address, method, body ?? ''),
      };
      const socket = await connect(address, certificate ?? null, connectTimeout, call.signal);
      const stop = () => socket.destroy();
      call.signal.addEventListener('abort', stop);
      try {
        await receive(await request(socket, head, body ?? ''), socket, call);
        return null;
      } finally {
        call.signal.removeEventListener('abort', stop);
        socket.destroy();
      }
    },
  ),
};

function parseAddress(url: string): URL {
  const address = URL.canParse(url) ? new URL(url) : null;
  if (address?.protocol === 'https:' || address?.protocol === 'http:') return address;
  throw new HostError('invalid', 'The address is not one of HTTP.');
}

/** Path and query as they were given (they are signed), with only what HTTP cannot carry percent-encoded. */
function requestTarget(url: string): string {
  const target = url.replace(/^[^:]*:\/*[^/?#]*/, '').replace(/#.*$/s, '');
  const encoded = encodeURI(Buffer.from(target).toString()).replace(/%25(?=[0-9a-f]{2})/gi, '%');
  return encoded.startsWith('/') ? encoded : `/${encoded}`;
}

/** The given headers, and those without which the wire does not work. */
function wireHeaders(given: readonly unknown[], address: URL, method: string, body: string): string[] {
  const isPair = (pair: unknown): pair is [string, string] =>
    Array.isArray(pair) && pair.length === 2 && pair.every((text) => typeof text === 'string');
  if (!given.every(isPair)) throw new HostError('invalid', '"headers" is not a list of names and values.');
  const has = (name: string) => given.some(([other]) => other.toLowerCase() === name);
  const headers = given.flat();
  if (!has('host')) headers.unshift('Host', address.host);
  if (!has('connection')) headers.push('Connection', 'close');
  if (!has('content-length') && (body || !['GET', 'HEAD'].includes(method))) {
    headers.push('Content-Length', String(Buffer.byteLength(body)));
  }
  return headers;
}

function request(
  socket: Socket,
  head: { method: string; path: string; headers: string[] },
  body: string,
): Promise<http.IncomingMessage> {
  return new Promise((resolve, reject) => {
    let sent: http.ClientRequest;
    try {
      sent = http.request({ ...head, createConnection: () => socket });
    } catch {
      throw new HostError('invalid', 'The method or a header holds characters that HTTP does not allow.');
    }
    // The server may have read the request, so this is another failure than a connection that never stood.
    const broken = () => reject(new HostError('cut', 'The connection broke before the answer.'));
    sent.on('response', resolve).on('error', broken).on('close', broken);
    sent.end(body);
  });
}

async function receive(answer: http.IncomingMessage, socket: Socket, call: Call): Promise<void> {
  // Node takes a reset for the end of a body without length, so look before it does.
  let broken = false;
  socket.prependListener('error', () => {
    broken ||= !answer.complete;
  });
  const { statusCode: status, statusMessage: reason, rawHeaders: raw } = answer;
  const headers = raw.flatMap((name, i) => (i % 2 ? [] : [[name, raw[i + 1]]]));
  await call.part({ status, reason, headers });
  const cut = new HostError('cut', 'The answer ended too early.');
  const chunks = answer[Symbol.asyncIterator]() as AsyncIterator<Buffer>;
  for (;;) {
    const next = await chunks.next().catch(() => {
      throw cut;
    });
    if (next.done) break;
    await call.part(new Uint8Array(next.value.buffer, next.value.byteOffset, next.value.byteLength));
  }
  if (broken || !answer.complete) throw cut;
}
