import type { PaymentOrder } from '../../models/orders.ts';
import { openPaymentForm } from '../payments/openPaymentForm.tsx';

/** Opens the form of each kind of transfer; `source` fills it in. */
export const transferForms = {
  domestic: async (source?: unknown) =>
    openPaymentForm((await import('./domestic/domesticTransfer.tsx')).domesticTransfer, source),
  own: async (source?: unknown) =>
    openPaymentForm((await import('./own/ownTransfer.tsx')).ownTransfer, source),
  foreign: async (source?: unknown) =>
    openPaymentForm((await import('./foreign/foreignTransfer.tsx')).foreignTransfer, source),
} as const;

const byOrderType: Readonly<Record<number, (source: PaymentOrder) => Promise<void>>> = {
  1: transferForms.domestic,
  4: transferForms.foreign,
  5: transferForms.own,
};

/** A new payment like one that the bank has on file. */
export async function repeatOrder(order: PaymentOrder): Promise<void> {
  const open = byOrderType[order.orderType ?? 0];
  if (!open) throw new Error(`Undefined payment type ${order.orderType}.`);
  await open(order);
}
