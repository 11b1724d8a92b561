import { appContext } from '../../core/appContext.ts';
import { outerNavigator, pushScreen } from '../../core/navigation/navigation.ts';
import { BlikCodeScreen } from './BlikCodeScreen.tsx';
import { BlikPushTransactionScreen } from './BlikPushTransactionScreen.tsx';
import { isBlikScreenActive, knownPayments } from './knownPayments.ts';

/** Opens the code over all screens: nothing that goes on there takes it from the customer in the shop. */
export function openBlikCode(): void {
  void pushScreen(<BlikCodeScreen openPayment={openPayment} />, {}, outerNavigator);
}

/** Opens the payment of a push message, unless an open page has it or the customer knows how it ended. */
export function openBlikTransaction(notificationType: string | null, paymentId: string | null): void {
  const isNews = notificationType !== 'BLIK_CODE_CANCELED' && knownPayments.get(paymentId) !== 'read';
  if (isNews && !isBlikScreenActive(paymentId)) openPayment(paymentId, notificationType);
}

const opened = new Set<string | null>();

function openPayment(id: string | null, notificationType: string | null = 'BLIK_TRANSACTION_CREATED'): void {
  if (opened.has(id) || appContext().isBlocked) return;
  opened.add(id);
  const screen = (
    <BlikPushTransactionScreen notificationType={notificationType} paymentId={id} openPayment={openPayment} />
  );
  void outerNavigator.push(screen).then(() => opened.delete(id));
}
