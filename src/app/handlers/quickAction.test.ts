import { createElement } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import {
  appBloc,
  ProfileChangedState,
  ProfileChangeErrorState,
  ProfileChangeLoadingState,
} from '../../core/appBloc.ts';
import { AppContext, appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { installMainScreens, outerNavigator, screenNavigator } from '../../core/navigation/navigation.ts';
import { QuickActionChosenState } from '../../core/phone/quickActionsBloc.ts';
import { keepUntilRead, keepWhileSigning, keepWhileTimed } from '../../core/session/unreadResults.ts';
import { delay } from '../../core/timing.ts';
import { AuthBloc } from '../../features/login/authBloc.ts';
import { openFirstScreen } from '../firstScreen.ts';
import { handleQuickAction } from './quickAction.ts';

const Login = () => null;
const Activation = () => null;
const run = vi.fn();
let waitsForLogin: (() => void) | null;

beforeEach(() => {
  Object.assign(appContext(), new AppContext());
  installMainScreens({ login: Login, activation: Activation });
  waitsForLogin = null;
  vi.spyOn(blocProvider.get(AuthBloc), 'setCallback').mockImplementation((action) => {
    waitsForLogin = action;
  });
});
afterEach(() => run.mockReset());

const started = { started: true, activated: true };

it.each<[string, string, Partial<AppContext>, { runs: boolean; waits: boolean; opens: unknown }]>([
  [
    'runs at once while logged in',
    'action_history',
    { ...started, loggedIn: true },
    { runs: true, waits: false, opens: null },
  ],
  ['waits for the login', 'action_history', started, { runs: false, waits: true, opens: Login }],
  ['needs no login for BLIK', 'action_blik', started, { runs: true, waits: false, opens: null }],
  [
    'leads a blocked customer to where he reads so',
    'action_blik',
    { ...started, isBlocked: true },
    { runs: false, waits: true, opens: Login },
  ],
  [
    'does nothing for a customer whom the phone has forgotten',
    'action_blik',
    { started: true },
    { runs: false, waits: false, opens: null },
  ],
])('a shortcut %s', (_, type, context, { runs, waits, opens }) => {
  Object.assign(appContext(), context);
  const before = screenNavigator.top;
  handleQuickAction(new QuickActionChosenState(type, run));
  expect(run).toHaveBeenCalledTimes(runs ? 1 : 0);
  expect(waitsForLogin).toBe(waits ? run : null);
  expect(screenNavigator.top === before ? null : screenNavigator.top?.element.type).toBe(opens);
});

it.each([
  ['runs in place of the first screen', true, 1],
  ['gives way to the activation', false, 0],
])('a shortcut that started the application %s', (_, activated, times) => {
  handleQuickAction(new QuickActionChosenState('action_blik', run));
  expect(run).not.toHaveBeenCalled();
  Object.assign(appContext(), { started: true, activated });
  openFirstScreen();
  expect(run).toHaveBeenCalledTimes(times);
  if (!activated) expect(screenNavigator.top?.element.type).toBe(Activation);
  openFirstScreen();
  expect(screenNavigator.top?.element.type).toBe(activated ? Login : Activation);
});

it.each([
  ['a payment is sent runs once the customer has read what became of it', keepUntilRead],
  ['a payment waits for him runs once he has decided', keepWhileTimed],
])('the last shortcut chosen while %s', async (_, keep) => {
  Object.assign(appContext(), { ...started, loggedIn: true });
  const isSigning = keepWhileSigning();
  const end = keep();
  const earlier = vi.fn();
  const chosen = [earlier, run].map((each) =>
    handleQuickAction(new QuickActionChosenState('action_history', each)),
  );
  await Promise.resolve();
  expect(run).not.toHaveBeenCalled();
  end();
  await Promise.all(chosen);
  expect(run).toHaveBeenCalledOnce();
  expect(earlier).not.toHaveBeenCalled();
  isSigning();
});

it.each([
  ['runs once the customer has read what has come since', new ProfileChangedState(), 1],
  ['is given up with it', new ProfileChangeErrorState(), 0],
])('a shortcut chosen while the profile changes %s', async (_, end, times) => {
  Object.assign(appContext(), { ...started, loggedIn: true });
  appBloc().addState(new ProfileChangeLoadingState());
  const chosen = handleQuickAction(new QuickActionChosenState('action_history', run));
  for (const page of ['screens', 'approval']) void outerNavigator.push(createElement(page));
  appBloc().addState(end);
  await delay(0);
  expect(run).not.toHaveBeenCalled();
  outerNavigator.pop();
  await chosen;
  expect(run).toHaveBeenCalledTimes(times);
});
