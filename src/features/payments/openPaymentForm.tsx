import type { ReactElement } from 'react';
import { pushScreen } from '../../core/navigation/navigation.ts';
import type { PaymentKind } from './paymentKind.ts';

/**
 * `source` fills the form: an order, a saved recipient, an operation, the id of an account. From a result, `push`
 * leads to it above the home screen.
 */
export async function openPaymentForm(
  { load }: { readonly load: () => Promise<PaymentKind> },
  source?: unknown,
  push: (screen: ReactElement) => unknown = pushScreen,
): Promise<void> {
  const [kind, { PaymentFormScreen }] = await Promise.all([load(), import('./PaymentFormScreen.tsx')]);
  void push(<PaymentFormScreen kind={kind} source={source} />);
}
