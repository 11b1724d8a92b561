import { afterEach, expect, it, vi } from 'vitest';
import { checkEach } from './offers.ts';
import { delay } from './timing.ts';

afterEach(() => void vi.useRealTimers());

it('tells each answer when it comes, however long the others take', async () => {
  vi.useFakeTimers();
  const pauses = [10, 1000, 40_000, 20];
  const heard: unknown[] = [];
  const check = async (pause: number) => {
    await delay(pause);
    if (pause === 20) throw new Error('Nobody can tell.');
    return pause !== 1000;
  };
  void checkEach(pauses, check, (offers) => heard.push([...offers.values()]));
  await vi.advanceTimersByTimeAsync(2000);
  expect(heard).toEqual([
    [true, null, null, null],
    [true, false, null, null],
  ]);
});
