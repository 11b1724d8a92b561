import { expect, it, vi } from 'vitest';
import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { installMainScreens, screenNavigator } from '../../core/navigation/navigation.ts';
import { SessionCounter } from '../../core/session/sessionCounter.ts';
import { AuthBloc } from '../../features/login/authBloc.ts';
import { installHandlers } from './install.tsx';

const Login = () => null;

it('a session whose end is found twice leads to the login once', async () => {
  installMainScreens({ login: Login });
  installHandlers();
  appContext().loggedIn = true;
  vi.spyOn(blocProvider.get(AuthBloc), 'logout').mockImplementation(async () => {
    appContext().loggedIn = false;
  });
  const opened: unknown[] = [];
  screenNavigator.pageStream.subscribe((pages) => opened.push(...pages.map(({ element }) => element.type)));

  const counter = blocProvider.get(SessionCounter);
  for (let i = 0; i < 2; i++) expect(counter.checkNow()).toBe(true);
  await expect.poll(() => opened).toEqual([Login]);
  await new Promise((resolve) => setTimeout(resolve));
  expect(opened).toEqual([Login]);
});
