import { createElement } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { noteUse, pushScreen, screenNavigator } from './navigation.ts';

const Home = () => null;
const Details = () => null;
const shown = () => screenNavigator.pages.map(({ element }) => element.type);

afterEach(() => vi.useRealTimers());

it('opens one screen for two quick taps, and another one later', async () => {
  vi.useFakeTimers();
  void pushScreen(createElement(Home));
  const taps = [pushScreen(createElement(Details)), pushScreen(createElement(Details))];
  expect(shown()).toEqual([Home, Details]);
  screenNavigator.pop('done');
  expect(await Promise.all(taps)).toEqual(['done', 'done']);

  void pushScreen(createElement(Details));
  vi.advanceTimersByTime(150);
  void pushScreen(createElement(Details));
  expect(shown()).toEqual([Home, Details, Details]);

  // Without a movement a page can be used as soon as it is there.
  noteUse(screenNavigator.top!);
  void pushScreen(createElement(Details));
  expect(shown()).toEqual([Home, Details, Details, Details]);
});
