/*
 * Makes phone top-up orders for the company profile, in several states of approval, from a small
 * table of plans. The common record comes from orderRecord; the terms are added to each order as
 * agreed, and the second order is then rewritten as one where they are not.
 */
import { accountPlans } from './accounts.ts';
import { addDays, type Day } from './days.ts';
import { regulations } from './dictionaries.ts';
import type { OrderState } from './orderStates.ts';
import { type Order, orderRecord, orderTypes } from './orders.ts';
import type { Profile } from './profiles.ts';

const plans: readonly [phone: string, operator: string, amount: number, state: OrderState][] = [
  ['555 100 470', 'Sieć Echo', 50, 'new'],
  ['555 100 471', 'Mobilna Iskra', 30, 'new'],
  ['555 100 472', 'Fala GSM', 100, 'signed'],
  ['555 100 473', 'Mobilna Iskra', 25, 'rejected'],
];

/** The phones of the studio: some wait for a signature, and one for a yes to the operator's terms. */
export function studioTopUps({ corporate }: Profile, today: Day): Order[] {
  if (!corporate) return [];
  const terms = regulations('12').map((one) => ({ ...one, agreed: true }));
  // Ids and creation days both follow the row: 872001 was made today, 872004 three days ago.
  const orders = plans.map(([phone, operator, amount, state], index) => ({
    ...orderRecord({
      orderId: 872_001 + index,
      orderType: orderTypes.recharge,
      account: accountPlans.company,
      other: { name: operator },
      amount,
      title: `Doładowanie telefonu ${phone}`,
      created: addDays(today, -index),
      paid: today,
      state,
      reason: state === 'rejected' ? 'Operator nie obsługuje tego numeru.' : undefined,
    }),
    attachedFiles: terms,
  }));
  // Index 1 means the second plan, so reordering the plans moves the missing consent to another
  // order. It gets its own copies of the terms because the other orders share one array.
  orders[1] = {
    ...orders[1]!,
    attachedFiles: terms.map((one) => ({ ...one, agreed: false })),
    sufficientAgreed: false,
  };
  return orders;
}
