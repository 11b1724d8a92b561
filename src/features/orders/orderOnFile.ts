import { fetchExtendedOrder } from '../../api/orders.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { parseAclActions } from '../../models/acl.ts';
import type { PaymentOrder } from '../../models/orders.ts';
import type { PaymentKind } from '../payments/paymentKind.ts';
import type { PaymentAction } from '../payments/paymentTexts.ts';
import type { FiledPayment } from '../payments/preparedPayment.ts';

/** An order as the customer sees it before he signs it or takes it back. */
export function orderOnFile(kind: PaymentKind, order: PaymentOrder, action: PaymentAction): FiledPayment {
  const { orderId, psd } = order;
  return {
    id: orderId!,
    summary: kind.buildSummary(order),
    cost: { psd },
    wasCarriedOut: () => isNoLongerOffered(orderId!, action),
  };
}

/** The status alone does not tell: a colleague's signature changes it, too. */
async function isNoLongerOffered(orderId: number, action: PaymentAction): Promise<boolean> {
  const { data } = await send(fetchExtendedOrder(orderId));
  if (!data) throw new AnswerError('The answer holds no order.');
  return !parseAclActions(data.mobileActions).includes(action);
}
