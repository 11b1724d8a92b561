import type { PaymentOrder } from '../../models/orders.ts';
import { askForConsents } from '../regulations/ConsentsDialog.tsx';
import type { ConsentsSubject } from '../regulations/consentsBloc.ts';
import { orderTypeNumber } from '../regulations/orderTypeNumber.ts';
import { backToOrders } from './openOrders.tsx';
import { loadOrder } from './orderOnFile.ts';

export const orderConsents = ({ orderId, transferType, attachedFiles }: PaymentOrder): ConsentsSubject => ({
  id: orderId!,
  kind: 1,
  referenceType: orderTypeNumber(transferType),
  attachedFiles,
  fetchConsents: async () => (await loadOrder(orderId!, { isQuiet: true }))?.attachedFiles ?? null,
  resources: ['orders', 'ordersPackages'],
});

/** Once the terms of an order are accepted, the list shows what can be done with it. */
export async function openOrderConsents(order: PaymentOrder): Promise<void> {
  if (await askForConsents(orderConsents(order))) await backToOrders();
}
