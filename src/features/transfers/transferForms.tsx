import type { PaymentOrder } from '../../models/orders.ts';
import { openPaymentForm } from '../payments/openPaymentForm.tsx';
import type { PaymentKind } from '../payments/paymentKind.ts';

type Load = () => Promise<PaymentKind>;

const domestic: Load = async () => (await import('./domestic/domesticTransfer.tsx')).domesticTransfer;
const own: Load = async () => (await import('./own/ownTransfer.tsx')).ownTransfer;
const foreign: Load = async () => (await import('./foreign/foreignTransfer.tsx')).foreignTransfer;

const opens = (load: Load) => async (source?: unknown) => openPaymentForm(await load(), source);

/** Opens the form of each kind of transfer; `source` fills it in. */
export const transferForms = {
  domestic: opens(domestic),
  own: opens(own),
  foreign: opens(foreign),
} as const;

const byOrderType: Readonly<Record<number, Load>> = { 1: domestic, 4: foreign, 5: own };

/** The kind of an order that the bank has on file. */
export async function transferKindOf({ orderType }: PaymentOrder): Promise<PaymentKind> {
  const load = byOrderType[orderType ?? 0];
  if (!load) throw new Error(`Undefined payment type ${orderType}.`);
  return load();
}

/** A new payment like one that the bank has on file. */
export async function repeatOrder(order: PaymentOrder): Promise<void> {
  await openPaymentForm(await transferKindOf(order), order);
}
