import { prepareOrderAction } from '../../api/signing.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { unknownSum } from '../signing/signingBloc.ts';
import { type FiledStep, isTakenBack, type Standing } from './filedStep.ts';
import { isOutdated } from './onFile.ts';
import type { PaymentFormStepResult, PsdInfo } from './paymentFormBloc.ts';
import type { PaymentKind, PaymentSummary } from './paymentKind.ts';
import type { PaymentAction } from './paymentTexts.ts';
import { isWithdrawal } from './stages.ts';
import { standingsOf } from './standings.ts';

/** An order, a top-up or a saved recipient that the bank has on file. */
export interface FiledPayment {
  readonly id: number;
  /** As it is now. */
  readonly load: () => Promise<{
    readonly summary: PaymentSummary;
    readonly cost?: PsdInfo;
    readonly standing?: Standing;
  }>;
}

/** Where no money leaves, no sum is needed. */
export function requireSum(isKnown: boolean, step: Pick<FiledStep, 'action' | 'before'>): void {
  if (!isKnown && !isTakenBack(step.action) && !isWithdrawal(step)) throw new Error(unknownSum);
}

/** Asks the bank what can be signed now, and then what that is: somebody may have changed it since it was listed. */
export async function preparePayment(
  { resource, askOutcome, loadStanding, summaryOfOrder, texts }: PaymentKind,
  action: PaymentAction,
  { id, load }: FiledPayment,
): Promise<PaymentFormStepResult> {
  const { data } = await send(prepareOrderAction(resource, id, action));
  if (!data?.authorization) throw new AnswerError('The answer holds no authorization.');
  const { summary, cost = null, standing: before } = await load();
  if (!summary.saved) requireSum(summary.amount !== null && Boolean(summary.currency), { action, before });
  return {
    action,
    summary,
    cost,
    subject: {
      authorization: data.authorization,
      whereToLook: texts.whereToLook,
      askOutcome: (button) => askOutcome(id, { action, button, before }),
      isOutdated:
        loadStanding &&
        summaryOfOrder &&
        (async () => isOutdated({ action, before }, await loadStanding(id), summaryOfOrder)),
    },
    before,
    standings: loadStanding && standingsOf(() => loadStanding(id)),
  };
}
