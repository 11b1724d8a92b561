import type { PaymentOrder } from '../../models/orders.ts';
import { hasLeftStatus } from '../payments/paymentFormBloc.ts';
import type { PaymentKind } from '../payments/paymentKind.ts';
import type { FiledPayment } from '../payments/preparedPayment.ts';

/** An order as the customer sees it before he signs it or takes it back. */
export function orderOnFile(kind: PaymentKind, order: PaymentOrder): FiledPayment {
  const { orderId, orderStatusId, psd } = order;
  return {
    id: orderId!,
    summary: kind.buildSummary(order),
    cost: { psd },
    wasCarriedOut: () => hasLeftStatus(orderId!, orderStatusId),
  };
}
