import { createElement } from 'react';
import { beforeAll, expect, it, vi } from 'vitest';
import { AppContext, appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { installMainScreens, outerNavigator, screenNavigator } from '../../core/navigation/navigation.ts';
import { SessionCounter } from '../../core/session/sessionCounter.ts';
import { keepUntilRead } from '../../core/session/unreadResults.ts';
import { AuthBloc } from '../../features/login/authBloc.ts';
import { installHandlers } from './install.tsx';

const Login = () => null;

beforeAll(() => {
  installMainScreens({ login: Login });
  installHandlers();
  vi.spyOn(blocProvider.get(AuthBloc), 'logout').mockImplementation(async () => {
    appContext().loggedIn = false;
  });
});

it('a session whose end is found twice leads to the login once', async () => {
  appContext().loggedIn = true;
  const opened: unknown[] = [];
  screenNavigator.pageStream.subscribe((pages) => opened.push(...pages.map(({ element }) => element.type)));

  const counter = blocProvider.get(SessionCounter);
  for (let i = 0; i < 2; i++) expect(counter.checkNow()).toBe(true);
  await expect.poll(() => opened).toEqual([Login]);
  await new Promise((resolve) => setTimeout(resolve));
  expect(opened).toEqual([Login]);
});

it('a block that the bank tells of during a session ends it, and closes what is open but for an unread result', async () => {
  Object.assign(appContext(), new AppContext(), { started: true, activated: true, loggedIn: true });
  void screenNavigator.push(createElement('home'));
  for (const page of ['screens', 'result', 'approval']) void outerNavigator.push(createElement(page));
  const shown = () => outerNavigator.pages.map(({ element }) => element.type);
  const hasRead = keepUntilRead(outerNavigator.pages[1]);
  await appContext().setLoginStatus(null);
  await expect.poll(() => screenNavigator.top?.element.type).toBe(Login);
  expect(appContext().loggedIn).toBe(false);
  expect(shown()).toEqual(['screens', 'result']);
  hasRead();
  await expect.poll(shown).toEqual(['screens']);

  void screenNavigator.push(createElement('contact'));
  await appContext().setLoginStatus(null);
  await new Promise((resolve) => setTimeout(resolve));
  expect(screenNavigator.top?.element.type).toBe('contact');
});
