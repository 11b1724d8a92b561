import type { ReactElement } from 'react';
import { pushScreen } from '../../core/navigation/navigation.ts';
import type { AnyPaymentForm, PaymentKind } from './paymentKind.ts';

/**
 * `source` fills the form: an order, a saved recipient, an operation, the id of an account. From a result, `push`
 * leads to it above the home screen.
 */
export async function openPaymentForm<F extends AnyPaymentForm>(
  kind: PaymentKind<F>,
  source?: unknown,
  push: (screen: ReactElement) => unknown = pushScreen,
): Promise<void> {
  const { PaymentFormScreen } = await import('./PaymentFormScreen.tsx');
  void push(<PaymentFormScreen kind={kind} source={source} />);
}
