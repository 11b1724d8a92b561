import type { ReactElement } from 'react';
import type { PaymentOrder } from '../../models/orders.ts';
import type { Recipient } from '../../models/recipients.ts';
import { openPaymentForm } from '../payments/openPaymentForm.tsx';
import type { PaymentKind } from '../payments/paymentKind.ts';

type OpenForm = (source?: unknown, push?: (screen: ReactElement) => unknown) => Promise<void>;
type Load = () => Promise<PaymentKind>;

const domestic: Load = async () => (await import('./domestic/domesticTransfer.tsx')).domesticTransfer;
const own: Load = async () => (await import('./own/ownTransfer.tsx')).ownTransfer;
const tax: Load = async () => (await import('./tax/taxTransfer.tsx')).taxTransfer;
const foreign: Load = async () => (await import('./foreign/foreignTransfer.tsx')).foreignTransfer;
const mobile: Load = async () => (await import('../topUps/phoneTopUp.tsx')).phoneTopUp;

const opens =
  (load: Load): OpenForm =>
  async (source, push) =>
    openPaymentForm(await load(), source, push);

/** Opens the form of each kind of transfer; `source` fills it in. */
export const transferForms = {
  domestic: opens(domestic),
  own: opens(own),
  tax: opens(tax),
  foreign: opens(foreign),
  mobile: opens(mobile),
} as const;

const byOrderType: Readonly<Record<number, Load>> = { 1: domestic, 3: tax, 4: foreign, 5: own, 25: mobile };

/** How an order that the bank has on file was paid, or how a saved recipient is. */
export async function transferKindOf({ orderType }: PaymentOrder | Recipient): Promise<PaymentKind> {
  const load = byOrderType[orderType ?? 0];
  if (!load) throw new Error(`Undefined payment type ${orderType}.`);
  return load();
}

/** A new payment like one that the bank has on file, or to somebody whom the customer has saved. */
export async function repeatOrder(order: PaymentOrder | Recipient): Promise<void> {
  await openPaymentForm(await transferKindOf(order), order);
}
