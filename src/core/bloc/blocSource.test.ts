import { createElement } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { screenNavigator } from '../navigation/navigation.ts';
import { RestResponseCache } from '../rest/cache.ts';
import { BlocSource } from './blocSource.ts';

const made: { key: number; dispose: () => void }[] = [];
const source = new BlocSource((key: number) => {
  const bloc = { key, dispose: vi.fn() };
  made.push(bloc);
  return bloc;
});
beforeEach(() => {
  vi.useFakeTimers();
  made.length = 0;
});

it('hands what it made ahead to the one view that it was made for', () => {
  const ahead = source.prepare(1);
  expect(source.take(2)).not.toBe(ahead);
  expect(source.take(1)).toBe(ahead);
  expect(source.take(1)).not.toBe(ahead);
  RestResponseCache.clear();
  vi.runAllTimers();
  expect(ahead.dispose).not.toHaveBeenCalled();
});

it.each([
  ['the session ends', () => RestResponseCache.clear()],
  ['no view comes', () => vi.runAllTimers()],
  ['another one is made ahead', () => source.prepare(1)],
  [
    'the customer comes back from another page',
    () => {
      for (const page of ['home', 'payment']) void screenNavigator.push(createElement(page));
      screenNavigator.pop();
    },
  ],
])('ends it when %s', (_, happen) => {
  const ahead = source.prepare(1);
  happen();
  expect(ahead.dispose).toHaveBeenCalledOnce();
  expect(source.take(1)).not.toBe(ahead);
});
