import { fetchExtendedOrder } from '../../api/orders.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { paidSum } from '../../models/amount.ts';
import type { ExtendedPaymentOrder, PaymentOrder } from '../../models/orders.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import type { ItemStatus } from '../payments/itemStatus.ts';
import type { AnyPaymentForm, PaymentKind, PaymentSummary } from '../payments/paymentKind.ts';
import type { PaymentOnFile } from '../payments/preparedPayment.ts';

/** An order as the bank has it now; `null` when it no longer has it. */
export async function loadOrder(
  orderId: number,
  { isQuiet = false } = {},
): Promise<ExtendedPaymentOrder | null> {
  const { data, isNoContent } = await send(fetchExtendedOrder(orderId).setQuiet(isQuiet));
  if (isNoContent) return null;
  if (data?.orderId !== orderId) throw new AnswerError('The answer does not hold this order.');
  return data;
}

const statusOf = (order: PaymentOrder): ItemStatus => ({
  status: order.orderStatusId,
  statusName: order.status,
  mobileActions: order.mobileActions,
  reason: order.rejectionReason || order.errorReason || order.errorDescription,
  item: order,
});

/** The status of an order by now. No customer waits for the answer. */
export async function loadOrderStatus(orderId: number): Promise<ItemStatus | null> {
  const order = await loadOrder(orderId, { isQuiet: true });
  return order && statusOf(order);
}

/** A kind of payment that the bank keeps as an order, which can be signed, sent or taken back later. */
export interface OrderKind<F extends AnyPaymentForm = AnyPaymentForm> extends PaymentKind<F> {
  summaryOfOrder(order: PaymentOrder): PaymentSummary;
}

/** What an order takes from the account that pays it. */
export const orderSum = (order: PaymentOrder): Pick<PaymentSummary, 'amount' | 'currency'> => ({
  amount: paidSum(order),
  currency: order.currency || (accountBloc().findById(order.accountId)?.currency ?? null),
});

/** An order as the customer sees it before he signs it or takes it back. */
export function orderOnFile(kind: OrderKind, orderId: number): PaymentOnFile {
  return {
    id: orderId,
    load: async () => {
      const order = await loadOrder(orderId);
      if (!order) throw new AnswerError('The bank no longer has this order.');
      return { summary: kind.summaryOfOrder(order), cost: { psd: order.psd }, status: statusOf(order) };
    },
  };
}
