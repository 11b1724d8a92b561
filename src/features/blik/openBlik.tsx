import { appContext } from '../../core/appContext.ts';
import {
  outerNavigator,
  pushKeepingHome,
  pushKeepingLogin,
  pushScreen,
} from '../../core/navigation/navigation.ts';
import { hasUnreadOutcome } from '../../core/session/unreadOutcome.ts';
import { BlikCodeScreen } from './BlikCodeScreen.tsx';
import { BlikPushTransactionScreen } from './BlikPushTransactionScreen.tsx';
import { isBlikScreenActive } from './blikBloc.ts';

/** A new code takes the place of an old one, but not of its payment. */
export function openBlikCode(): void {
  void pushScreen(<BlikCodeScreen />, {
    stays: ({ element }) => element.type !== BlikCodeScreen || hasUnreadOutcome(),
  });
}

/** Opens the payment of a push message, unless an open page has it; nothing that is being signed makes way for it. */
export function openBlikTransaction(notificationType: string | null, paymentId: string | null): void {
  if (isBlikScreenActive(paymentId)) return;
  const screen = <BlikPushTransactionScreen notificationType={notificationType} paymentId={paymentId} />;
  // Under an approval or a message that lies over all screens, nobody would see it in time.
  if (outerNavigator.canPop) void outerNavigator.push(screen);
  else if (hasUnreadOutcome()) void pushScreen(screen);
  else void (appContext().loggedIn ? pushKeepingHome : pushKeepingLogin)(screen);
}
