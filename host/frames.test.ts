import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { connectHost } from '../src/platform/socketHost.ts';
import { openPhone, type Phone } from './phone.ts';
import { type Served, serve } from './server.ts';

let phone: Phone;
let served: Served;

beforeAll(async () => {
  phone = openPhone({ folder: mkdtempSync(join(tmpdir(), 'phone-')), settings: {} });
  served = await serve(phone, { dist: 'dist' });
});
afterAll(async () => {
  vi.unstubAllGlobals();
  await served.close();
  await phone.close();
  rmSync(phone.folder, { recursive: true });
});

function open(key = new URL(served.url).hash.slice(1)): WebSocket {
  const { origin } = new URL(served.url);
  return new WebSocket(`${origin}/host?key=${key}`, { origin }).on('error', () => {});
}

/** An object that nothing can turn into a text or a number. */
const stubborn = { toString: 1, valueOf: 1 };
const call = { id: 1, channel: 'settings', method: 'read' };

test.each<[unknown, unknown]>([
  [{ answer: stubborn, result: true }, 'closed'],
  [{ answer: 'x' }, 'closed'],
  [{ id: stubborn }, 'closed'],
  [[call], 'closed'],
  [null, 'closed'],
  [{ ...call, channel: stubborn }, 'invalid'],
  [{ ...call, method: stubborn }, 'invalid'],
  [{ ...call, args: null }, 'invalid'],
])('the host outlives %j', async (frame, end) => {
  const socket = open();
  const ended = new Promise((resolve) => {
    socket.on('message', (data) => resolve(JSON.parse(String(data)).error?.code));
    socket.on('close', () => resolve('closed'));
  });
  socket.on('open', () => socket.send(JSON.stringify(frame)));
  expect(await ended).toBe(end);
  socket.terminate();
});

test('a page that is loaded anew hears nothing of what the one before asked', async () => {
  const asked = createServer((request) => void request.on('close', () => asked.close()));
  await new Promise<void>((done) => asked.listen(0, '127.0.0.1', done));
  const url = `http://127.0.0.1:${(asked.address() as AddressInfo).port}`;
  const payment = { method: 'POST', url, headers: [], body: '{}', connectTimeout: 1000 };
  const heard: unknown[] = [];
  const socket = open().on('message', (data) => heard.push(JSON.parse(String(data))));
  const send = (frame: object) => socket.send(JSON.stringify(frame));
  await once(socket, 'open');
  send({ start: true });
  send({ id: 1, channel: 'http', method: 'send', args: payment });
  await once(asked, 'request');
  const back = phone.pressBack();
  await expect.poll(() => heard).toEqual([{ event: 'back', ask: 1 }]);

  send({ start: true });
  await once(asked, 'close');
  expect(await back).toBe(false);
  send({ id: 1, channel: 'settings', method: 'read' });
  await expect.poll(() => heard).toHaveLength(2);
  expect(heard.at(-1)).toEqual({ id: 1, result: {} });
  socket.terminate();
});

test('the largest document that the page fetches reaches the phone', async () => {
  vi.stubGlobal('WebSocket', function pageSocket() {
    return open();
  });
  const host = await connectHost(served.url, () => {});
  const data = Buffer.alloc(32 * 2 ** 20).toString('base64');
  expect(await host.call('documents', 'open', { name: 'regulamin.pdf', data })).toBe(true);
});

test('a call that finds no host was not made', async () => {
  vi.stubGlobal('WebSocket', function pageSocket() {
    return open('wrong');
  });
  await expect(connectHost(served.url, () => {})).rejects.toMatchObject({ code: 'connection' });
});
