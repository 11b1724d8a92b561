import type { PaymentOrder } from '../../models/orders.ts';
import { openPreparedPayment } from '../payments/openPreparedPayment.tsx';
import type { PaymentAction } from '../payments/paymentTexts.ts';
import { orderKindOf } from '../transfers/transferKinds.tsx';
import { backToOrders } from './openOrders.tsx';
import { orderOnFile } from './orderOnFile.ts';

/** Signs an order, sends it or takes the signature back, as a payment of its kind. */
export async function openOrderSigning(order: PaymentOrder, action: PaymentAction): Promise<void> {
  const kind = await orderKindOf(order)?.load();
  if (!kind) throw new Error(`Orders of type ${order.orderType} cannot be signed here.`);
  await openPreparedPayment(kind, action, orderOnFile(kind, order.orderId!), backToOrders);
}
