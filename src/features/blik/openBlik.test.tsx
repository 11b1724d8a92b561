import { beforeAll, beforeEach, expect, it } from 'vitest';
import { AppContext, appContext } from '../../core/appContext.ts';
import {
  goHome,
  installMainScreens,
  outerNavigator,
  pushScreen,
  screenNavigator,
} from '../../core/navigation/navigation.ts';
import { BlikPushTransactionScreen } from './BlikPushTransactionScreen.tsx';
import { knownPayments } from './knownPayments.ts';
import { openBlikTransaction } from './openBlik.tsx';

const Home = () => null;
const Transfer = () => null;
const shown = () => screenNavigator.pages.map(({ element }) => element.type);

beforeAll(() => void outerNavigator.push(<div />));
beforeEach(() => {
  outerNavigator.popUntil(() => false);
  Object.assign(appContext(), new AppContext(), { loggedIn: true });
  installMainScreens({ home: Home, login: () => null });
  goHome();
  void pushScreen(<Transfer />);
});

it('the payment of a message opens once, over all screens, and takes none away', () => {
  openBlikTransaction('BLIK_TRANSACTION_CREATED', 'a1');
  openBlikTransaction('BLIK_TRANSACTION_CREATED', 'a1');
  expect(outerNavigator.pages.map(({ element }) => element.type)).toEqual(['div', BlikPushTransactionScreen]);
  expect(shown()).toEqual([Home, Transfer]);
});

it.each([
  ['the end of a code that is not on the screen', 'BLIK_CODE_CANCELED', null, 0],
  ['a payment whose outcome he has read', 'BLIK_TRANSACTION_CONFIRMED', 'read', 0],
  ['the outcome of a payment that was in doubt', 'BLIK_TRANSACTION_CONFIRMED', 'confirmed', 1],
])('a message about %s', (_, type, id, pages) => {
  knownPayments.set('read', 'read').set('confirmed', 'confirmed');
  openBlikTransaction(type, id);
  expect(outerNavigator.pages).toHaveLength(1 + pages);
});
