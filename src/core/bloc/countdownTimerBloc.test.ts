import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import {
  CountdownEnding,
  CountdownFinished,
  CountdownTick,
  CountdownTimerBloc,
  countdownOf,
} from './countdownTimerBloc.ts';

const minute = 60_000;
const bankClock = 1_700_000_000_000;

beforeEach(() => {
  // The phone's clock is a minute ahead of the bank's.
  vi.useFakeTimers({ now: bankClock + minute });
});
afterEach(() => vi.useRealTimers());

const countdown = () => new CountdownTimerBloc(bankClock, bankClock + 2 * minute, -minute, 30_000);

it("counts by the bank's clock and ends once", () => {
  const bloc = countdown();
  const states: CountdownTick[] = [];
  const add = bloc.addState.bind(bloc);
  vi.spyOn(bloc, 'addState').mockImplementation((state) => {
    states.push(state);
    add(state);
  });
  expect(bloc.currentState).toEqual(new CountdownTick(1, 2 * minute));
  vi.advanceTimersByTime(minute);
  expect(bloc.currentState).toEqual(new CountdownTick(0.5, minute));
  vi.advanceTimersByTime(30_000);
  expect(bloc.currentState).toEqual(new CountdownEnding(0.25, 30_000));
  vi.advanceTimersByTime(minute);
  expect(states.filter((state) => state instanceof CountdownFinished)).toEqual([new CountdownFinished(0, 0)]);
  expect(vi.getTimerCount()).toBe(0);
});

it('is over after a long pause in the background, in which no timer ran', () => {
  const bloc = countdown();
  vi.setSystemTime(bankClock + 10 * minute);
  vi.advanceTimersToNextTimer();
  expect(bloc.currentState).toBeInstanceOf(CountdownFinished);
});

it('lasts no longer for a clock that is set back', () => {
  const bloc = countdown();
  vi.setSystemTime(bankClock - 10 * minute);
  vi.advanceTimersByTime(2 * minute);
  expect(bloc.currentState).toBeInstanceOf(CountdownFinished);
});

it('knows windows that are past or make no sense', () => {
  const past = new CountdownTimerBloc(bankClock - minute, bankClock, -minute);
  expect(past.currentState).toBeInstanceOf(CountdownFinished);
  expect(() => new CountdownTimerBloc(bankClock, bankClock, 0)).toThrow('timeWindow cannot be 0 or less');
});

it.each([
  ['one minute', { start: bankClock, end: bankClock + minute, now: bankClock }, minute],
  ['one minute without a beginning', { start: null, end: bankClock + minute, now: bankClock }, minute],
  // The phone's own clock is a minute ahead.
  ["one minute by the phone's clock", { start: bankClock, end: bankClock + 2 * minute, now: null }, minute],
  ['nobody knows how much', { start: bankClock, end: null, now: bankClock }, undefined],
  ['nothing of what ends before it begins', { start: bankClock + minute, end: bankClock, now: bankClock }, 0],
])('takes the times of an answer: %s is left', (_, times, left) => {
  expect(countdownOf(times).currentState?.milliseconds).toBe(left);
});
