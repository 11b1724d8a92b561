import { pushScreen } from '../../core/navigation/navigation.ts';
import type { AnyPaymentForm, PaymentKind } from './paymentKind.ts';

/** `source` fills the form: an order, a saved recipient, an operation, the id of an account. */
export async function openPaymentForm<F extends AnyPaymentForm>(
  kind: PaymentKind<F>,
  source?: unknown,
): Promise<void> {
  const { PaymentFormScreen } = await import('./PaymentFormScreen.tsx');
  void pushScreen(<PaymentFormScreen kind={kind} source={source} />);
}
