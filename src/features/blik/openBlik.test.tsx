import { beforeEach, expect, it, vi } from 'vitest';
import { AppContext, appContext } from '../../core/appContext.ts';
import {
  goHome,
  installMainScreens,
  outerNavigator,
  pushScreen,
  screenNavigator,
} from '../../core/navigation/navigation.ts';
import { keepUntilRead } from '../../core/session/unreadOutcome.ts';
import { BlikCodeScreen } from './BlikCodeScreen.tsx';
import { BlikPushTransactionScreen } from './BlikPushTransactionScreen.tsx';
import { openBlikCode, openBlikTransaction } from './openBlik.tsx';

const Home = () => null;
const Transfer = () => null;
const shown = () => screenNavigator.pages.map(({ element }) => element.type);

beforeEach(() => {
  Object.assign(appContext(), new AppContext(), { loggedIn: true });
  installMainScreens({ home: Home, login: () => null });
  goHome();
  void pushScreen(<Transfer />);
});

it.each([
  ['over the home screen', false, [Home, BlikPushTransactionScreen]],
  ['over a payment that is being signed', true, [Home, Transfer, BlikPushTransactionScreen]],
])('the payment of a message opens %s', (_, isSigning, pages) => {
  const end = isSigning ? keepUntilRead() : () => {};
  openBlikTransaction('BLIK_TRANSACTION_CREATED', 'a1');
  end();
  expect(shown()).toEqual(pages);
});

it('the payment of a message opens over an approval that lies over all screens', () => {
  for (const screen of [<div key="screens" />, <Transfer key="approval" />]) void outerNavigator.push(screen);
  openBlikTransaction('BLIK_TRANSACTION_CREATED', 'a2');
  expect(outerNavigator.top?.element.type).toBe(BlikPushTransactionScreen);
  outerNavigator.popUntil(() => false);
});

it('a new code takes the place of the old one, but not of its payment', () => {
  vi.useFakeTimers();
  openBlikCode();
  vi.advanceTimersByTime(5000);
  openBlikCode();
  expect(shown()).toEqual([Home, Transfer, BlikCodeScreen]);
  vi.advanceTimersByTime(5000);
  const end = keepUntilRead();
  openBlikCode();
  end();
  vi.useRealTimers();
  expect(shown()).toEqual([Home, Transfer, BlikCodeScreen, BlikCodeScreen]);
});
