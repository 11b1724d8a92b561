import { mkdtempSync, rmSync } from 'node:fs';
import * as http from 'node:http';
import * as net from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import * as tls from 'node:tls';
import { generate } from 'selfsigned';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { openPhone } from './phone.ts';

const folder = mkdtempSync(join(tmpdir(), 'phone-'));
const phone = openPhone({ folder, settings: {} });
afterAll(async () => {
  await phone.close();
  rmSync(folder, { recursive: true });
});

const open: net.Server[] = [];
afterEach(() => {
  for (const server of open.splice(0)) server.close();
});

async function listen(server: net.Server): Promise<number> {
  open.push(server);
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return (server.address() as net.AddressInfo).port;
}

/** Sends and answers in one line what came of it: the end of the call, the status, the body. */
async function send(url: string, more: Record<string, unknown> = {}, signal?: AbortSignal) {
  const parts: unknown[] = [];
  const end = await phone
    .host()
    .call(
      'http',
      'send',
      { method: 'GET', url, headers: [], connectTimeout: 2000, ...more },
      { onPart: (part) => parts.push(part), signal },
    )
    .then(
      () => 'whole',
      (error) => error.code,
    );
  const [head, ...chunks] = parts as [{ status: number; headers: string[][] }?, ...Uint8Array[]];
  return { end, status: head?.status, headers: head?.headers, body: Buffer.concat(chunks).toString() };
}

describe('a pinned certificate', () => {
  const names = [{ name: 'commonName', value: 'localhost' }];
  const make = async (more: Parameters<typeof generate>[1] = {}) => {
    const { cert, private: key } = await generate(names, { algorithm: 'sha256', ...more });
    return { cert, key };
  };
  type Made = Awaited<ReturnType<typeof make>>;
  let own: Made;
  let sameNames: Made;
  let authority: Made;
  let signedByOwn: Made;
  beforeAll(async () => {
    authority = await make({ extensions: [{ name: 'basicConstraints', cA: true }] });
    [own, sameNames, signedByOwn] = await Promise.all([make(), make(), make({ ca: authority })]);
  });

  async function serve(certificate: Made) {
    let received = '';
    const server = tls.createServer(certificate, (socket) => {
      socket.on('error', () => {});
      socket.on('data', (data) => {
        received += data;
        socket.end('HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok');
      });
    });
    server.on('tlsClientError', () => {});
    return { port: await listen(server), received: () => received };
  }

  test('is accepted whatever name or address the server is reached by', async () => {
    const { port } = await serve(own);
    for (const host of ['localhost', '127.0.0.1']) {
      const answer = await send(`https://${host}:${port}/`, { certificate: own.cert });
      expect(answer).toMatchObject({ end: 'whole', body: 'ok' });
    }
  });

  test.each([
    ['another one with the same names', () => [sameNames, own.cert] as const],
    ['one that the trusted one signed', () => [signedByOwn, authority.cert] as const],
    ['one that the platform does not trust', () => [own, undefined] as const],
    ['any, when the text holds none', () => [own, 'no certificate'] as const],
  ])('refuses %s before a byte of the request leaves', async (_, pair) => {
    const [served, certificate] = pair();
    const { port, received } = await serve(served);
    const headers = [['X-Auth-Token', 'secret']];
    const answer = await send(`https://localhost:${port}/`, { certificate, headers });
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect([answer.end, received()]).toEqual(['certificate', '']);
  });

  test('never goes with an address that has no encryption', async () => {
    expect((await send('http://localhost:1/', { certificate: own.cert })).end).toBe('certificate');
  });
});

/** A server that answers each connection with these bytes and then ends or breaks it. */
async function raw(answer: string, how: 'end' | 'reset' | 'stay' = 'end') {
  const requests: string[] = [];
  const port = await listen(
    net.createServer((socket) => {
      socket.on('error', () => {});
      socket.on('data', (data) => {
        requests.push(data.toString());
        socket.write(answer, () => {
          if (how === 'end') socket.end();
          if (how === 'reset') setTimeout(() => socket.resetAndDestroy(), 20);
        });
      });
    }),
  );
  return { url: `http://127.0.0.1:${port}`, requests };
}

const chunked = 'HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n';
test.each([
  ['a length that is not met', 'HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhalf', 'end', 'cut'],
  ['a missing last chunk', `${chunked}4\r\nhalf\r\n`, 'end', 'cut'],
  ['a broken chunk', `${chunked}4\r\nhalf\r\nzz\r\n`, 'stay', 'cut'],
  ['a reset within a body without length', 'HTTP/1.1 200 OK\r\n\r\nhalf', 'reset', 'cut'],
  ['the end of a body without length', 'HTTP/1.1 200 OK\r\n\r\nhalf', 'end', 'whole'],
  ['the end within the headers', 'HTTP/1.1 200 OK\r\nConte', 'end', 'cut'],
  ['no answer', '', 'end', 'cut'],
  ['another protocol', 'HTTP/1.1 101 Switching\r\nUpgrade: x\r\nConnection: upgrade\r\n\r\n', 'stay', 'cut'],
] as const)('%s ends the call as it should', async (_, bytes, how, end) => {
  const server = await raw(bytes, how);
  const answer = await send(server.url, { method: 'POST', body: '{"amount":1}' });
  expect(answer.end).toBe(end);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(server.requests, 'a payment is sent once').toHaveLength(1);
});

test('sends what was signed: address, headers, their order, and follows no redirect', async () => {
  const { url, requests } = await raw(
    'HTTP/1.1 302 Found\r\nLocation: /b\r\nSet-Cookie: a\r\nset-cookie: b\r\nContent-Length: 0\r\n\r\n',
  );
  const headers = [
    ['X-Signature', 'bc'],
    ['accept', 'application/json'],
    ['Content-Length', '0'],
  ];
  const answer = await send(`${url}/a/../b?filters=W3s=+/&type='T'&name={ż}%20%zz#part`, { headers });
  expect(answer).toMatchObject({ end: 'whole', status: 302 });
  expect(answer.headers?.slice(1, 3)).toEqual([
    ['Set-Cookie', 'a'],
    ['set-cookie', 'b'],
  ]);
  expect(requests).toEqual([
    `GET /a/../b?filters=W3s=+/&type='T'&name=%7B%C5%BC%7D%20%25zz HTTP/1.1\r\nHost: ${url.slice(7)}\r\n` +
      'X-Signature: bc\r\naccept: application/json\r\nContent-Length: 0\r\nConnection: close\r\n\r\n',
  ]);
});

test('a header cannot smuggle in another one', async () => {
  const { url, requests } = await raw('');
  const answer = await send(url, { headers: [['X-Device-ID', 'a\r\nX-Auth-Token: b']] });
  expect([answer.end, requests]).toEqual(['invalid', []]);
});

test('the time for connecting includes the TLS handshake, but not the wait for the answer', async () => {
  const silent = await listen(net.createServer((socket) => socket.on('error', () => {})));
  expect((await send(`https://127.0.0.1:${silent}`, { connectTimeout: 100 })).end).toBe('timeout');
  const slow = http.createServer((_, response) => setTimeout(() => response.end('late'), 300));
  const answer = await send(`http://127.0.0.1:${await listen(slow)}`, { connectTimeout: 100 });
  expect(answer).toMatchObject({ end: 'whole', body: 'late' });
});

test('cancelling ends the call and its connection', async () => {
  const stop = new AbortController();
  let closed: Promise<unknown> = Promise.reject(new Error('no request'));
  closed.catch(() => {});
  const server = http.createServer((request, response) => {
    closed = new Promise((resolve) => request.socket.on('close', resolve));
    response.write('first');
    setTimeout(() => stop.abort(), 50);
  });
  const answer = await send(`http://127.0.0.1:${await listen(server)}`, {}, stop.signal);
  expect(answer).toMatchObject({ end: 'cancelled', body: 'first' });
  await closed;
});
