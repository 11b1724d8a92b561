import type { Button } from './authorizations.ts';
import type { Core } from './core.ts';
import { inState, isIn } from './data/orderStates.ts';
import { type Order, signers } from './data/orders.ts';
import type { World } from './data/world.ts';
import { soundOrders } from './packages.ts';
import { execute } from './payments.ts';
import { setSignature, signaturesNeeded } from './signatures.ts';

export function changeOrders(world: World, orders: readonly Order[], values: Partial<Order>): void {
  for (const { orderId } of orders) world.orders.change(orderId, values);
  world.touch('orders', 'ordersPackages', 'mobileRecharges');
}

/** Each goes on by itself, unsigned. */
export function unpackOrders(world: World, orders: readonly Order[]): void {
  changeOrders(world, orders, { packageId: null, clientSign: 0 });
  const waiting = orders.filter((order) => !isIn(order, 'rejected'));
  changeOrders(world, waiting, inState('new'));
}

/** While the bank is at work on them; the answered function puts them back. */
export function showProcessing(world: World, orders: readonly Order[]): () => void {
  const shown = orders.filter((order) => !isIn(order, 'rejected'));
  changeOrders(world, shown, inState('processing'));
  return () => {
    for (const order of shown) {
      const { orderStatusId, status } = order;
      changeOrders(world, [order], { orderStatusId, status });
    }
  };
}

/** True when the bank did as it was told. */
export function carryOut(core: Core, world: World, orders: Order[], action: string, button: Button): boolean {
  const waiting = orders.filter((order) => !isIn(order, 'rejected'));
  const sign = (signed: Order[], isSigned: boolean): boolean => {
    setSignature(world, signed, signers.customer, { isSigned, needed: signaturesNeeded(world, orders) });
    return true;
  };
  const { refusal: rejectionReason } = core.manners;
  if (rejectionReason !== null) {
    if (button !== 'confirm') changeOrders(world, waiting, { ...inState('rejected'), rejectionReason });
    return false;
  }
  if (action === 'revertSign') return sign(waiting, false);
  world.touch('orders', 'ordersPackages', 'mobileRecharges');
  if (action === 'delete') {
    changeOrders(world, orders, inState('deleted'));
    return true;
  }
  if (action === 'unpack') {
    unpackOrders(world, orders);
    return true;
  }
  const sound = soundOrders(world, orders);
  if (button === 'sign') return sign(sound, true);
  if (button === 'signAndRealization')
    for (const { orderId, clientSign } of sound)
      world.orders.change(orderId, { clientSign: clientSign | signers.customer });
  return sound.map(({ orderId }) => execute(core, world, orderId)).some(Boolean);
}
