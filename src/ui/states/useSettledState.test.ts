import { Subject } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { settled } from './useSettledState.ts';

class Content {
  constructor(readonly name: string) {}
}
class Failure extends Content {}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('holds content back, and tells a failure at once, also before older content', () => {
  const states = new Subject<Content>();
  const shown: string[] = [];
  class Loaded extends Content {}
  settled(states, Loaded).subscribe(({ name }) => shown.push(name));

  states.next(new Loaded('first'));
  vi.advanceTimersByTime(100);
  states.next(new Loaded('second'));
  states.next(new Failure('failure'));
  expect(shown).toEqual(['failure']);
  vi.advanceTimersByTime(100);
  expect(shown).toEqual(['failure', 'first']);
  vi.advanceTimersByTime(100);
  expect(shown).toEqual(['failure', 'first', 'second']);
});
