import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RestRequest } from '../../api/restRequest.ts';
import { type CallOptions, HostError, installHost } from '../../platform/host.ts';
import { RestResponseCache } from './cache.ts';
import { RestEvent, RestEventDecoder } from './eventDecoder.ts';
import { listenEvents } from './events.ts';
import { RestRequestHooks } from './requestHooks.ts';
import type { RestResponse } from './restResponse.ts';

const bytes = (text: string) => new TextEncoder().encode(text);

it('reads events from bytes that are cut anywhere', () => {
  const text =
    ': hello\r\nid: 7\r\nevent:CONFIRM\r\ndata: {"miasto":"Łódź 🏦"}\r\n\r\n' +
    'data:a\rdata:  b\rretry: 5\rdata\r\r\n\nevent: PING\n\nevent: lost';
  const events = [
    new RestEvent('7', 'CONFIRM', '{"miasto":"Łódź 🏦"}'),
    new RestEvent(null, null, 'a\n b\n'),
    new RestEvent(),
    new RestEvent(null, 'PING'),
  ];
  const all = bytes(text);
  for (let size = 1; size <= all.length; size++) {
    const decoder = new RestEventDecoder();
    const read: RestEvent[] = [];
    for (let i = 0; i < all.length; i += size) read.push(...decoder.decode(all.subarray(i, i + size)));
    expect(read, `in pieces of ${size}`).toEqual(events);
  }
});

/** The bank's side of one opened stream. */
interface Opened {
  reply(status: number, type: string): void;
  send(text: string): void;
  end(error?: Error): void;
  isCancelled: boolean;
}

let opened: Opened[];
let heard: string[];
const hook = vi.fn(async () => {});
const stream = 'text/event-stream;charset=UTF-8';
const listener = (name: string) => ({
  next: ({ data }: RestResponse<RestEvent>) => heard.push(`${name} ${data?.event}`),
  error: (error: unknown) => heard.push(`${name} failed: ${(error as RestResponse).message?.split('.')[0]}`),
  complete: () => heard.push(`${name} ended`),
});
const openedTimes = (times: number) => expect.poll(() => opened).toHaveLength(times);

beforeEach(() => {
  opened = [];
  heard = [];
  hook.mockClear();
  RestRequestHooks.installErrorHook(hook);
  RestRequestHooks.installRequestPreparer(async (request) => void request.applyDefaultTimeout());
  installHost({
    on: () => () => {},
    call: (_channel, _method, _args, { onPart, signal }: CallOptions = {}) =>
      new Promise((resolve, reject) => {
        const call: Opened = {
          reply: (status, type) => onPart?.({ status, reason: '', headers: [['Content-Type', type]] }),
          send: (text) => onPart?.(bytes(text)),
          end: (error) => (error ? reject(error) : resolve(null)),
          isCancelled: false,
        };
        signal?.addEventListener('abort', () => {
          call.isCancelled = true;
          reject(new HostError('cancelled', ''));
        });
        opened.push(call);
      }),
  });
});
afterEach(() => RestResponseCache.clear());

const events = () => listenEvents(RestRequest.create('mobiles', RestEvent));

it('opens one stream for all listeners, which closes with the last and opens again for a new one', async () => {
  const stream$ = events();
  expect(opened).toEqual([]);
  const [one, two] = [stream$.subscribe(listener('one')), stream$.subscribe(listener('two'))];
  await openedTimes(1);
  opened[0]!.reply(200, stream);
  opened[0]!.send('event: PING\n\nevent: A\n\n');
  one.unsubscribe();
  opened[0]!.send('event: B\n\n');
  expect(opened[0]!.isCancelled).toBe(false);
  two.unsubscribe();
  expect(opened[0]!.isCancelled).toBe(true);
  stream$.subscribe(listener('three'));
  await openedTimes(2);
  expect(heard).toEqual(['one A', 'two A', 'two B']);
});

it.each<[string, () => void]>([
  ['the bank ends it', () => opened[0]!.end()],
  ['the connection breaks', () => opened[0]!.end(new HostError('cut', ''))],
  ['the customer logs out', () => RestResponseCache.clear()],
])('ends without an error when %s, and stays closed', async (_, end) => {
  const stream$ = events();
  stream$.subscribe(listener('one'));
  await openedTimes(1);
  opened[0]!.reply(200, stream);
  end();
  await expect.poll(() => heard).toEqual(['one ended']);
  stream$.subscribe(listener('late'));
  expect(heard).toEqual(['one ended', 'late ended']);
  expect(opened).toHaveLength(1);
  expect(hook).not.toHaveBeenCalled();
});

it.each<[string, () => void, string]>([
  [
    'a refusal',
    () => {
      opened[0]!.reply(401, 'application/json');
      opened[0]!.send('{"errors":[{"message":"BLIK jest wyłączony.","code":1}]}');
      opened[0]!.end();
    },
    'BLIK jest wyłączony',
  ],
  ['no connection', () => opened[0]!.end(new HostError('connection', '')), 'Problem z połączeniem'],
])('fails once on %s', async (_, answer, message) => {
  const stream$ = events();
  stream$.subscribe(listener('one'));
  await openedTimes(1);
  answer();
  await expect.poll(() => heard).toEqual([`one failed: ${message}`]);
  stream$.subscribe(listener('late'));
  expect(heard.at(-1)).toBe('late ended');
  expect(hook).toHaveBeenCalledOnce();
});
