import type { Button } from './authorizations.ts';
import type { Core } from './core.ts';
import { inState, isBeingWithdrawn, isIn } from './data/orderStates.ts';
import { type Order, signers } from './data/orders.ts';
import type { World } from './data/world.ts';
import { soundOrders } from './packages.ts';
import { execute, type Paying } from './payments.ts';
import { setSignature, signaturesMissing, signaturesNeeded } from './signatures.ts';

export type Acting = Paying & Pick<Core, 'manners' | 'bookings'>;

export function changeOrders(world: World, orders: readonly Order[], values: Partial<Order>): void {
  for (const { orderId } of orders) world.orders.change(orderId, values);
  world.touch('orders', 'ordersPackages', 'mobileRecharges');
}

/** Takes orders out of their package. Each goes on by itself, unsigned. */
export function unpackOrders(world: World, orders: readonly Order[]): void {
  changeOrders(world, orders, { packageId: null, clientSign: 0 });
  const waiting = orders.filter((order) => !isIn(order, 'rejected'));
  changeOrders(world, waiting, inState('new'));
}

/** Shows that the bank is at work on these orders, until the returned function puts their statuses back. */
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

/** Refuses orders. One that is being withdrawn leaves on its day all the same: only the withdrawal is refused. */
export function rejectOrders(world: World, orders: readonly Order[], rejectionReason: string): void {
  for (const order of orders)
    changeOrders(
      world,
      [order],
      isBeingWithdrawn(order) ? inState('passedOn') : { ...inState('rejected'), rejectionReason },
    );
}

/** Does what the customer has signed: true when the bank did as he wanted. */
export function carryOut(core: Core, world: World, orders: Order[], action: string, button: Button): boolean {
  const { refusal, refusesOne } = core.manners;
  if (refusal !== null) {
    const waiting = orders.filter((order) => !isIn(order, 'rejected'));
    const refused = refusesOne ? waiting.slice(0, 1) : waiting;
    if (button !== 'confirm') rejectOrders(world, refused, refusal);
    if (refused.length === waiting.length) return false;
  }
  const rest = orders.map(({ orderId }) => world.orders.get(orderId)!);
  return decide(core, world, rest, { action, button, signer: signers.customer });
}

interface Decision {
  action: string;
  button: Button;
  signer: number;
}

/** Does what one person has decided on orders: true when the bank carries it out. */
export function decide(
  core: Acting,
  world: World,
  orders: Order[],
  { action, button, signer }: Decision,
): boolean {
  const needed = signaturesNeeded(world, orders);
  if (action === 'revertSign') {
    const waiting = orders.filter((order) => !isIn(order, 'rejected'));
    setSignature(world, waiting, signer, { isSigned: false, needed });
    return true;
  }
  if (action === 'delete') {
    changeOrders(world, orders, inState('deleted'));
    return true;
  }
  if (action === 'unpack') {
    unpackOrders(world, orders);
    return true;
  }
  const isLast = signaturesMissing(world, orders) <= 1;
  const sound = soundOrders(world, orders);
  if (button !== 'realization') setSignature(world, sound, signer, { isSigned: true, needed });
  return button === 'sign' || !isLast || passOn(core, world, sound);
}

/** Ends the withdrawal of orders that are being withdrawn, and sends all others. */
function passOn(core: Acting, world: World, orders: readonly Order[]): boolean {
  if (orders.some(isBeingWithdrawn)) {
    changeOrders(world, orders, inState('withdrawn'));
    return true;
  }
  const { stopsAt } = core.manners;
  const [first] = orders;
  const stopped = stopsAt && first;
  if (stopped) {
    changeOrders(world, [stopped], inState(stopsAt));
    const run = () => {
      changeOrders(world, [stopped], inState('signed'));
      return execute(core, world, stopped.orderId);
    };
    core.bookings.hold({ items: [stopped.orderId], run });
  }
  return orders.map((order) => order === stopped || execute(core, world, order.orderId)).some(Boolean);
}
