import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { RestRequest } from '../../api/restRequest.ts';
import { send } from '../rest/send.ts';
import { SessionCounter } from './sessionCounter.ts';

vi.mock('../rest/send.ts', () => ({ send: vi.fn(async () => {}) }));

let counter: SessionCounter;
let heard: string[];

beforeEach(() => {
  vi.useFakeTimers({ now: 1_800_000_000_000 });
  vi.mocked(send).mockClear();
  counter = new SessionCounter();
  heard = [];
  counter.stateStream.subscribe((state) => {
    if (state.constructor.name !== 'SessionTickState') heard.push(state.constructor.name.slice(7, -5));
  });
});

afterEach(() => {
  counter.dispose();
  vi.useRealTimers();
});

const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);

it('warns in the last 20 seconds and ends the session once', async () => {
  counter.start();
  await seconds(279);
  expect(heard).toEqual(['Check']);
  await seconds(1);
  expect(heard).toEqual(['Check', 'Warning']);
  await seconds(19);
  expect(heard).not.toContain('Ended');
  await seconds(5);
  expect(heard.filter((state) => state === 'Ended')).toHaveLength(1);
});

it('lasts as long as the customer does something', async () => {
  counter.start();
  for (let taps = 0; taps < 5; taps++) {
    await seconds(200);
    counter.registerActivity();
  }
  expect(new Set(heard)).toEqual(new Set(['Check']));
  const paths = vi.mocked(send).mock.calls.map(([request]) => (request as RestRequest).pathSuffix);
  expect(paths).toEqual(['check-session', 'check-session', 'check-session']);
  counter.stop();
  counter.registerActivity();
  await seconds(1000);
  expect(heard).toHaveLength(3);
});

it('tells the bank in time that the customer is there, also when it could not be reached once', async () => {
  counter.start();
  await seconds(200);
  counter.registerActivity();
  vi.mocked(send).mockRejectedValueOnce(new Error('No connection.'));
  await seconds(71);
  expect(send).toHaveBeenCalledTimes(1);
  await seconds(20);
  expect(send).toHaveBeenCalledTimes(2);
});

it.each([
  [299, 'asks the bank', []],
  [301, 'ends the session', ['Ended']],
])('after %i seconds in the background %s', async (away, _, states) => {
  counter.start();
  counter.stop();
  vi.setSystemTime(Date.now() + away * 1000);
  expect(counter.checkNow()).toBe(states.length > 0);
  // The counter runs again before anybody hears of the end; the logout that follows stops it.
  counter.restart();
  await seconds(0);
  expect(heard).toEqual(states);
  expect(send).toHaveBeenCalledTimes(states.length ? 0 : 1);
});

it('does not last longer for a clock that is set back', async () => {
  counter.start();
  await seconds(200);
  vi.setSystemTime(Date.now() - 3_600_000);
  await seconds(99.5);
  expect(heard).not.toContain('Ended');
  counter.stop();
  await seconds(1);
  expect(counter.checkNow()).toBe(true);
});

it('is not revived by a tap on a phone that has slept over its end', async () => {
  counter.start();
  vi.setSystemTime(Date.now() + 301_000);
  counter.registerActivity();
  await seconds(1);
  expect(heard).toContain('Ended');
});

it('refuses a second start, which would leave the first timers behind', async () => {
  counter.start();
  expect(() => counter.start()).toThrow('Session counter already started.');
  counter.stop();
  await seconds(1000);
  expect(heard).toEqual([]);
});
