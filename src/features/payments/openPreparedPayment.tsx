import { openPrepared } from '../signing/openPrepared.ts';
import { PaymentConfirmScreen } from './PaymentConfirmScreen.tsx';
import type { PaymentKind } from './paymentKind.ts';
import type { PaymentAction } from './paymentTexts.ts';
import { type PaymentOnFile, preparePayment } from './preparedPayment.ts';

/**
 * Signs, sends, takes back or deletes what the bank has on file. `leave` goes back to the list: what was shown of the
 * payment is old.
 */
export const openPreparedPayment = (
  kind: PaymentKind,
  action: PaymentAction,
  payment: PaymentOnFile,
  leave: () => unknown,
): Promise<void> =>
  openPrepared({
    title: kind.title,
    leave,
    prepare: async () => (
      <PaymentConfirmScreen kind={kind} prepared={await preparePayment(kind, action, payment)} />
    ),
  });
