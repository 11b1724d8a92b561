import { prepareOrderAction } from '../../api/signing.ts';
import { pushKeepingHome } from '../../core/navigation/navigation.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { openPrepared } from '../signing/openPrepared.ts';
import { PaymentConfirmScreen } from './PaymentConfirmScreen.tsx';
import { PaymentFormScreen } from './PaymentFormScreen.tsx';
import { PaymentResultScreen } from './PaymentResultScreen.tsx';
import type { PsdInfo } from './paymentFormBloc.ts';
import type { AnyPaymentForm, PaymentKind, PaymentSummary, ResultAction } from './paymentKind.ts';
import { type PaymentAction, paymentText } from './paymentTexts.ts';

/** An order, a top-up or a saved recipient that the bank has on file. */
export interface FiledPayment {
  readonly id: number;
  readonly summary: PaymentSummary;
  readonly cost?: PsdInfo;
  /** After a lost answer. */
  readonly wasCarriedOut: () => Promise<boolean>;
  /** Goes back to the list: what was shown of it is old. */
  readonly leave: () => unknown;
  /** Beside the result's card. */
  readonly resultActions?: readonly ResultAction[];
}

/** Signs, sends, takes back or deletes what the bank has on file. */
export function openPreparedPayment<F extends AnyPaymentForm>(
  kind: PaymentKind<F>,
  action: PaymentAction,
  filed: FiledPayment,
): Promise<void> {
  const { view, resource, afterResult } = kind;
  const { id, summary, cost = null, wasCarriedOut, leave, resultActions = [] } = filed;
  const showResult = (title: string) =>
    void pushKeepingHome(
      <PaymentResultScreen
        title={title}
        summary={summary}
        actions={async () => [...resultActions]}
        next={{
          label: 'KOLEJNY PRZELEW',
          run: () => pushKeepingHome(<PaymentFormScreen kind={kind} />),
          ...afterResult,
        }}
      />,
    );
  return openPrepared({
    title: paymentText(view, 'title'),
    leave,
    prepare: async () => {
      const { data } = await send(prepareOrderAction(resource, id, action));
      if (!data?.authorization) throw new AnswerError('The answer holds no authorization.');
      const subject = { authorization: data.authorization, wasCarriedOut };
      return <PaymentConfirmScreen step={{ view, action, summary, cost, subject }} onDone={showResult} />;
    },
  });
}
