import type { ReactElement } from 'react';
import { pushScreen } from '../../core/navigation/navigation.ts';
import type { PaymentKind, PaymentSources } from './paymentKind.ts';

/** `source` fills the form. From a result, `push` leads to it above the home screen. */
export async function openPaymentForm(
  { load }: { readonly load: () => Promise<PaymentKind> },
  source?: PaymentSources,
  push: (screen: ReactElement) => unknown = pushScreen,
): Promise<void> {
  const [kind, { PaymentFormScreen }] = await Promise.all([load(), import('./PaymentFormScreen.tsx')]);
  void push(<PaymentFormScreen kind={kind} source={source} />);
}
