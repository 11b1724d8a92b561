import { pushScreen } from '../../core/navigation/navigation.ts';
import { PaymentFormScreen } from './PaymentFormScreen.tsx';
import type { AnyPaymentForm, PaymentKind } from './paymentKind.ts';

/** `source` fills the form: an order, a saved recipient, an operation, the id of an account. */
export function openPaymentForm<F extends AnyPaymentForm>(kind: PaymentKind<F>, source?: unknown): void {
  void pushScreen(<PaymentFormScreen kind={kind} source={source} />);
}
