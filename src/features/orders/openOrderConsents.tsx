import type { PaymentOrder } from '../../models/orders.ts';
import { askForConsents } from '../regulations/ConsentsDialog.tsx';
import { orderTypeNumber } from '../regulations/orderTypeNumber.ts';
import { backToOrders } from './openOrders.tsx';

/** Once the terms of an order are accepted, the list shows what can be done with it. */
export async function openOrderConsents({
  orderId,
  transferType,
  attachedFiles,
}: PaymentOrder): Promise<void> {
  const isSaved = await askForConsents({
    id: orderId!,
    kind: 1,
    referenceType: orderTypeNumber(transferType),
    attachedFiles,
    resources: ['orders', 'ordersPackages'],
  });
  if (isSaved) await backToOrders();
}
