import { openPrepared } from '../signing/openPrepared.ts';
import { PaymentConfirmScreen } from './PaymentConfirmScreen.tsx';
import type { PaymentKind, ResultAction } from './paymentKind.ts';
import type { PaymentAction } from './paymentTexts.ts';
import { type FiledPayment, preparePayment } from './preparedPayment.ts';

interface Ways {
  /** Goes back to the list: what was shown of the payment is old. */
  readonly leave: () => unknown;
  readonly resultActions?: () => Promise<ResultAction[]>;
}

/** Signs, sends, takes back or deletes what the bank has on file. */
export const openPreparedPayment = (
  kind: PaymentKind,
  action: PaymentAction,
  payment: FiledPayment,
  { leave, resultActions }: Ways,
): Promise<void> =>
  openPrepared({
    title: kind.title,
    leave,
    prepare: async () => {
      const step = await preparePayment(kind, action, payment);
      return <PaymentConfirmScreen kind={kind} step={step} resultActions={resultActions} />;
    },
  });
