import { today } from './data/days.ts';
import { inState, isBeingWithdrawn, isIn } from './data/orderStates.ts';
import { type Order, signers } from './data/orders.ts';
import type { World } from './data/world.ts';

/** Above this sum a company signs with two people. */
const aloneUpTo = 5_000;

export const sumOf = (orders: readonly Order[]): number =>
  orders.reduce((sum, { totalAmount }) => sum + totalAmount.value, 0);

/** How many people have to sign orders that are signed as one. */
export function signaturesNeeded({ profile, manners }: World, orders: readonly Order[]): number {
  if (!profile.corporate) return 1;
  return manners.signatures ?? (sumOf(orders) > aloneUpTo ? 2 : 1);
}

const count = (clientSign: number): number => Object.values(signers).filter((one) => clientSign & one).length;

export const signaturesMissing = (world: World, orders: readonly Order[]): number =>
  signaturesNeeded(world, orders) - count(orders.find((order) => !isIn(order, 'rejected'))?.clientSign ?? 0);

/** The states of an order that nobody, some or all have signed. */
const statesOf = (world: World, order: Order) => {
  if (isBeingWithdrawn(order))
    return ['withdrawalUnsigned', 'withdrawalPartlySigned', 'withdrawalSigned'] as const;
  return [world.profile.corporate ? 'new' : 'withdrawn', 'partlySigned', 'signed'] as const;
};

/** Puts one person's signature under orders, or takes it back. */
export function setSignature(
  world: World,
  orders: readonly Order[],
  signer: number,
  { isSigned, needed }: { isSigned: boolean; needed: number },
): void {
  for (const order of orders) {
    const clientSign = isSigned ? order.clientSign | signer : order.clientSign & ~signer;
    const [unsigned, partlySigned, signed] = statesOf(world, order);
    const state = count(clientSign) >= needed ? signed : count(clientSign) > 0 ? partlySigned : unsigned;
    world.orders.change(order.orderId, { ...inState(state), clientSign });
  }
  world.touch('orders', 'ordersPackages', 'mobileRecharges');
}

/** What somebody can do next with an order, or with all orders of a package at once: the customer, unless told. */
export function nextActions(
  world: World,
  orders: readonly Order[],
  signer: number = signers.customer,
): string[] {
  const order = orders.find((one) => !isIn(one, 'rejected'));
  if (!order) return [];
  const isSigned = (order.clientSign & signer) > 0;
  if (isIn(order, 'signed', 'withdrawalSigned'))
    return isSigned ? ['realization', 'revertSign'] : ['realization'];
  if (isIn(order, 'withdrawn')) return world.profile.corporate ? [] : ['signAndRealization'];
  if (isIn(order, 'passedOn')) return isSigned && order.paymentDate > today() ? ['revertSign'] : [];
  if (!isIn(order, 'new', 'partlySigned') && !isBeingWithdrawn(order)) return [];
  if (isSigned) return ['revertSign'];
  const isTooEarly = signaturesMissing(world, orders) > 1 && !world.manners.takesSendingEarly;
  return isTooEarly ? ['sign'] : ['sign', 'signAndRealization'];
}

export function orderActions(world: World, order: Order): string[] {
  if (order.orderStatusId < 0) return [];
  if (order.packageId !== null) return ['copy'];
  return [...(order.sufficientAgreed ? nextActions(world, [order]) : ['editAgreements']), 'copy'];
}
