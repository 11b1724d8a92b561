import { today } from './data/days.ts';
import { inState, isIn } from './data/orderStates.ts';
import { type Order, signers } from './data/orders.ts';
import type { World } from './data/world.ts';

/** Above this sum a company signs with two people. */
const aloneUpTo = 5_000;

export const sumOf = (orders: readonly Order[]): number =>
  orders.reduce((sum, { totalAmount }) => sum + totalAmount.value, 0);

/** How many people have to sign orders that are signed as one. */
export const signaturesNeeded = ({ profile }: World, orders: readonly Order[]): number =>
  profile.corporate && sumOf(orders) > aloneUpTo ? 2 : 1;

const count = (clientSign: number): number => Object.values(signers).filter((one) => clientSign & one).length;

export const signaturesMissing = (world: World, orders: readonly Order[]): number =>
  signaturesNeeded(world, orders) - count(orders.find((order) => !isIn(order, 'rejected'))?.clientSign ?? 0);

/** Puts one person's signature under orders, or takes it back. */
export function setSignature(
  world: World,
  orders: readonly Order[],
  signer: number,
  { isSigned, needed }: { isSigned: boolean; needed: number },
): void {
  for (const { orderId, clientSign: before } of orders) {
    const clientSign = isSigned ? before | signer : before & ~signer;
    const unsigned = world.profile.corporate ? 'new' : 'withdrawn';
    const state = count(clientSign) >= needed ? 'signed' : count(clientSign) > 0 ? 'partlySigned' : unsigned;
    world.orders.change(orderId, { ...inState(state), clientSign });
  }
  world.touch('orders', 'ordersPackages', 'mobileRecharges');
}

/** What the customer can do next with an order, or with all orders of a package at once. */
export function nextActions(world: World, orders: readonly Order[]): string[] {
  const order = orders.find((one) => !isIn(one, 'rejected'));
  if (!order) return [];
  const isSigned = (order.clientSign & signers.customer) > 0;
  if (isIn(order, 'signed')) return isSigned ? ['realization', 'revertSign'] : ['realization'];
  if (isIn(order, 'withdrawn')) return ['signAndRealization'];
  if (isIn(order, 'passedOn')) return order.paymentDate > today() ? ['revertSign'] : [];
  if (!isIn(order, 'new', 'partlySigned')) return [];
  if (isSigned) return ['revertSign'];
  return signaturesMissing(world, orders) > 1 ? ['sign'] : ['sign', 'signAndRealization'];
}

export function orderActions(world: World, order: Order): string[] {
  if (order.orderStatusId < 0) return [];
  if (order.packageId !== null) return ['copy'];
  return [...(order.sufficientAgreed ? nextActions(world, [order]) : ['editAgreements']), 'copy'];
}
