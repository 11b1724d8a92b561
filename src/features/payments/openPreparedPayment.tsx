import { pushKeepingHome } from '../../core/navigation/navigation.ts';
import { openPrepared } from '../signing/openPrepared.ts';
import { PaymentConfirmScreen } from './PaymentConfirmScreen.tsx';
import { PaymentFormScreen } from './PaymentFormScreen.tsx';
import { PaymentResultScreen } from './PaymentResultScreen.tsx';
import type { PaymentKind, PaymentSummary, ResultAction } from './paymentKind.ts';
import type { PaymentAction } from './paymentTexts.ts';
import { type FiledPayment, preparePayment } from './preparedPayment.ts';

interface Ways {
  /** Goes back to the list: what was shown of the payment is old. */
  readonly leave: () => unknown;
  /** Beside the result's card. */
  readonly resultActions?: readonly ResultAction[];
}

/** Signs, sends, takes back or deletes what the bank has on file. */
export function openPreparedPayment(
  kind: PaymentKind,
  action: PaymentAction,
  payment: FiledPayment,
  { leave, resultActions = [] }: Ways,
): Promise<void> {
  const showResult = (title: string, summary: PaymentSummary) =>
    void pushKeepingHome(
      <PaymentResultScreen
        title={title}
        icon={kind.resultIcon}
        summary={summary}
        actions={async () => [...resultActions]}
        next={{
          label: 'KOLEJNY PRZELEW',
          run: () => pushKeepingHome(<PaymentFormScreen kind={kind} />),
          ...kind.afterResult,
        }}
      />,
    );
  return openPrepared({
    title: kind.title,
    leave,
    prepare: async () => {
      const step = await preparePayment(kind, action, payment);
      return <PaymentConfirmScreen step={step} onDone={(title) => showResult(title, step.summary)} />;
    },
  });
}
