import { prepareOrderAction } from '../../api/signing.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { unknownSum } from '../signing/signingBloc.ts';
import { isTakenBack } from './itemDecision.ts';
import type { ItemStatus } from './itemStatus.ts';
import { isOutdated } from './onFile.ts';
import type { PaymentFormStepResult, PsdInfo } from './paymentFormBloc.ts';
import type { PaymentKind, PaymentSummary } from './paymentKind.ts';
import type { PaymentAction } from './paymentTexts.ts';
import { isWithdrawal } from './stages.ts';
import { watchStatus } from './statusUpdates.ts';

/** An order, a top-up or a saved recipient that the bank has on file. */
export interface PaymentOnFile {
  readonly id: number;
  /** Reads it as it is now. */
  readonly load: () => Promise<{
    readonly summary: PaymentSummary;
    readonly cost?: PsdInfo;
    readonly status?: ItemStatus;
  }>;
}

/** Begins the signature, and then reads the payment anew: somebody may have changed it since it was listed. */
export async function preparePayment(
  { resource, askOutcome, loadStatus, summaryOfOrder, texts }: PaymentKind,
  action: PaymentAction,
  { id, load }: PaymentOnFile,
): Promise<PaymentFormStepResult> {
  const { data } = await send(prepareOrderAction(resource, id, action));
  if (!data?.authorization) throw new AnswerError('The answer holds no authorization.');
  const { summary, cost = null, status: before } = await load();
  // Nobody signs a sum that is not known. Where no money leaves, none is needed.
  const needsSum = !summary.saved && !isTakenBack(action) && !isWithdrawal({ action, before });
  if (needsSum && (summary.amount === null || !summary.currency)) throw new Error(unknownSum);
  return {
    action,
    summary,
    cost,
    subject: {
      authorization: data.authorization,
      whereToLook: texts.whereToLook,
      askOutcome: (button) => askOutcome(id, { action, button, before }),
      isOutdated:
        loadStatus &&
        summaryOfOrder &&
        (async () => isOutdated({ action, before }, await loadStatus(id), summaryOfOrder)),
    },
    before,
    statusUpdates: loadStatus && watchStatus(() => loadStatus(id)),
  };
}
