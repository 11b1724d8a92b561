import { Subject } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { afterArrival, beginArrival } from './arrival.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('holds content back until the page has arrived, keeps the order, and then hands everything on at once', () => {
  const states = new Subject<string>();
  const shown: string[] = [];
  states
    .pipe(afterArrival(beginArrival(), (state) => state.startsWith('content')))
    .subscribe((state) => shown.push(state));

  states.next('loading');
  vi.advanceTimersByTime(150);
  states.next('content');
  states.next('failure');
  expect(shown).toEqual(['loading']);
  vi.advanceTimersByTime(50);
  expect(shown).toEqual(['loading', 'content', 'failure']);
  states.next('content later');
  expect(shown.at(-1)).toBe('content later');
});
