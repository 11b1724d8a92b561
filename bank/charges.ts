import { type AccountPlan, currencyIds, plansOf } from './data/accounts.ts';
import { averageRate } from './data/dictionaries.ts';
import { amountText } from './data/numbers.ts';
import { type Order, orderTypes } from './data/orders.ts';
import type { World } from './data/world.ts';
import { money } from './json.ts';

/** What an amount costs on the account that pays it. */
export function costOn(account: AccountPlan, amount: number, currencyId: unknown): number {
  const symbol = Object.entries(currencyIds).find(([, id]) => id === currencyId)?.[0] ?? account.currency;
  return Math.round(((amount * averageRate(symbol)) / averageRate(account.currency)) * 100) / 100;
}

/** In złoty, by the way that the money takes. */
const fees: Record<string, number> = { S: 35, B: 5, X: 5 };

function feeOf({ orderType, transferType }: Pick<Order, 'orderType' | 'transferType'>): number {
  if (orderType === orderTypes.foreign) return 15;
  return orderType === orderTypes.domestic ? (fees[transferType] ?? 0) : 0;
}

/** How the bank announces what an order will cost. */
export function costSentence(order: Pick<Order, 'orderType' | 'transferType'>): string {
  const fee = feeOf(order);
  return fee > 0 ? `Opłata za przelew ${amountText(fee)}` : 'Brak kosztów';
}

interface Charge {
  account: AccountPlan;
  amount: number;
}

/** What an order takes, and from which accounts. */
export interface Charges {
  payment: Charge;
  fee?: Charge;
  /** The tax in a split payment comes from the account that only pays taxes, as far as it goes. */
  tax?: Charge;
}

const available = (world: World, { accountId }: AccountPlan): number =>
  world.accounts().find((account) => account.accountId === accountId)?.availableAmount.value ?? 0;

const chargeOf = (account: AccountPlan, amount: number): Charge | undefined =>
  amount > 0 ? { account, amount } : undefined;

export function chargesOf(world: World, order: Order): Charges {
  const plans = plansOf(world.profile);
  const account = plans.find(({ accountId }) => accountId === order.accountId)!;
  const payer = plans.find(({ accountId }) => accountId === order.commissionAccountId) ?? account;
  const taxes = order.splitPayment && plans.find(({ role }) => role === 'vat');
  const vat = order.splitPaymentVatAmount?.value ?? 0;
  return {
    payment: { account, amount: costOn(account, order.totalAmount.value, order.currencyId) },
    fee: chargeOf(payer, costOn(payer, feeOf(order), currencyIds.PLN)),
    tax: taxes ? chargeOf(taxes, Math.min(vat, available(world, taxes))) : undefined,
  };
}

/** Whether all the money is there; what an order has set aside for itself is. */
export function isCovered(world: World, order: Order, { payment, fee, tax }: Charges): boolean {
  const free = available(world, payment.account) + world.setAside(order) + (tax?.amount ?? 0);
  const left = money(free - payment.amount).value;
  if (left < 0 || !fee) return left >= 0;
  return fee.amount <= (fee.account === payment.account ? left : available(world, fee.account));
}
