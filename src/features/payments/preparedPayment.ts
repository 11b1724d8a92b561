import { prepareOrderAction } from '../../api/signing.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import type { PaymentFormStepResult, PsdInfo } from './paymentFormBloc.ts';
import type { PaymentKind, PaymentSummary } from './paymentKind.ts';
import type { PaymentAction } from './paymentTexts.ts';

/** An order, a top-up or a saved recipient that the bank has on file. */
export interface FiledPayment {
  readonly id: number;
  readonly summary: PaymentSummary;
  readonly cost?: PsdInfo | null;
  /** After a lost answer. */
  readonly wasCarriedOut: () => Promise<boolean>;
}

/** Asks the bank what can be signed now. */
export async function preparePayment(
  { view, resource }: Pick<PaymentKind, 'view' | 'resource'>,
  action: PaymentAction,
  { id, summary, cost = null, wasCarriedOut }: FiledPayment,
): Promise<PaymentFormStepResult> {
  const { data } = await send(prepareOrderAction(resource, id, action));
  if (!data?.authorization) throw new AnswerError('The answer holds no authorization.');
  return { view, action, summary, cost, subject: { authorization: data.authorization, wasCarriedOut } };
}
