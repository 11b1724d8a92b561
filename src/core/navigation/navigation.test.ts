import { createElement } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { appContext } from '../appContext.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { SessionCounter } from '../session/sessionCounter.ts';
import {
  goToStart,
  installMainScreens,
  noteUse,
  popToHome,
  popUntilScreen,
  pushKeepingHome,
  pushScreen,
  screenNavigator,
} from './navigation.ts';

const Login = () => null;
const Home = () => null;
const List = () => null;
const Form = () => null;
const Result = () => null;
const Details = () => null;
const shown = () => screenNavigator.pages.map(({ element }) => element.type);

beforeEach(() => {
  vi.useFakeTimers();
  installMainScreens({ login: Login, home: Home });
  void screenNavigator.push(createElement(Home), { stays: () => false });
});
afterEach(() => {
  appContext().loggedIn = false;
  vi.useRealTimers();
});

it('opens one screen for two quick taps, and another one later', async () => {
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
  void pushScreen(createElement(List));
  expect(shown()).toEqual([Home, Details, Details, Details, List]);
});

it.each<[string, () => unknown, unknown[]]>([
  [
    'what became of a payment stands on home alone',
    () => pushKeepingHome(createElement(Result)),
    [Home, Result],
  ],
  ['a list that was open is found again', () => popUntilScreen(List), [Home, List]],
  ['home is found again', popToHome, [Home]],
  ['in the session all begins at home', goToStart, [Home]],
])('after a payment %s', (_, leave, pages) => {
  appContext().loggedIn = true;
  for (const screen of [List, Form]) void pushScreen(createElement(screen));
  leave();
  expect(shown()).toEqual(pages);
});

it('leaves nothing of a session open below the login', () => {
  void pushScreen(createElement(List));
  goToStart();
  expect(shown()).toEqual([Login]);
});

it('keeps the session of a customer who moves through the application', () => {
  const counter = blocProvider.get(SessionCounter);
  counter.start();
  for (const move of [() => pushScreen(createElement(List)), popToHome]) {
    vi.advanceTimersByTime(200_000);
    void move();
  }
  vi.advanceTimersByTime(200_000);
  expect(counter.checkNow()).toBe(false);
  counter.stop();
});
