import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { withRetries, withTimeout } from './timing.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('tries three times, after 2 and 4 seconds, and answers with the last failure', async () => {
  const started = Date.now();
  const tries: number[] = [];
  const answer = withRetries(async () => {
    tries.push(Date.now() - started);
    throw new Error(`try ${tries.length}`);
  });
  const failure = expect(answer).rejects.toThrow('try 3');
  await vi.runAllTimersAsync();
  await failure;
  expect(tries).toEqual([0, 2000, 6000]);
});

it('tries no more for a bloc that ended in the pause', async () => {
  let isWanted = true;
  const run = vi.fn(() => Promise.reject(new Error('down')));
  const failure = expect(withRetries(run, { isWanted: () => isWanted })).rejects.toThrow('down');
  await vi.advanceTimersByTimeAsync(1000);
  isWanted = false;
  await vi.runAllTimersAsync();
  await failure;
  expect(run).toHaveBeenCalledTimes(1);
});

it('waits no longer than the limit, and leaves no timer behind', async () => {
  const late = expect(withTimeout(() => new Promise(() => {}), 10_000)).rejects.toThrow('Timeout.');
  await vi.advanceTimersByTimeAsync(10_000);
  await late;
  expect(await withTimeout(async () => 'in time', 10_000)).toBe('in time');
  expect(vi.getTimerCount()).toBe(0);
});
