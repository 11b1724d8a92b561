import type { Core } from './core.ts';
import { addDays, today } from './data/days.ts';
import { inState, isBeingWithdrawn, isIn } from './data/orderStates.ts';
import { type Order, orderTypes, type Signer, signers } from './data/orders.ts';
import { signerNames } from './data/people.ts';
import type { World } from './data/world.ts';
import { money } from './json.ts';
import { type Acting, changeOrders, decide, rejectOrders, unpackOrders } from './orderDecisions.ts';
import { ordersIn, packageRecords } from './packages.ts';
import { nextActions, setSignature, signaturesNeeded, sumOf } from './signatures.ts';

/** How long it takes until somebody has seen what the customer signed. */
const patienceMs = 60_000;

/** What is signed as one: an order, a top-up, or a package. */
interface Item {
  id: number;
  name: string;
  world: World;
  orders: Order[];
  sum: number;
}

const itemsOf = (world: World): Item[] =>
  [
    ...world.orders.all().flatMap((order) => {
      return order.packageId === null ? { id: order.orderId, name: order.title, orders: [order] } : [];
    }),
    ...packageRecords(world).map(({ packageId: id, name }) => ({ id, name, orders: ordersIn(world, id) })),
  ].map((item) => ({ ...item, world, sum: sumOf(item.orders) }));

const everybody = Object.values(signers);

const isOpen = (order: Order): boolean => isIn(order, 'new', 'partlySigned', 'signed');

function withSum(order: Order, sum: number): Order {
  const amount = money(sum);
  const isTopUp = order.orderType === orderTypes.recharge;
  return { ...order, amount, totalAmount: amount, ...(isTopUp && { rechargeAmount: amount }) };
}

/**
 * Works in the web banking on what the customer has on her phone: she herself, or somebody who also signs for her
 * company.
 */
export class Person {
  private readonly name: string;
  private readonly signer: number;

  constructor(
    private readonly core: Acting & Pick<Core, 'state' | 'push'>,
    private readonly role: Signer,
  ) {
    this.name = signerNames[role];
    this.signer = signers[role];
  }

  /** Signs an order, a top-up or a package, or all that need several people. Answers their names. */
  sign(id?: number): string[] {
    const items = id === undefined ? this.items().filter((item) => this.isAwaited(item)) : [this.find(id)];
    for (const item of items) this.decide(item, 'sign');
    return items.map(({ name }) => name);
  }

  /** Takes the own signature back. */
  unsign(id: number): void {
    this.decide(this.find(id), 'revertSign');
  }

  send(id: number): void {
    const item = this.find(id);
    const isSigned = item.orders.some((order) => isIn(order, 'signed', 'withdrawalSigned'));
    this.decide(item, isSigned ? 'realization' : 'signAndRealization');
  }

  /** Begins to withdraw an order or a package that leaves on a later day. All who sign have to agree. */
  withdraw(id: number): void {
    const { world, orders } = this.find(id);
    const waiting = orders.filter((order) => isIn(order, 'passedOn'));
    if (!world.profile.corporate || waiting.length === 0) throw new Error(`${id} cannot be withdrawn.`);
    changeOrders(world, waiting, { ...inState('withdrawalUnsigned'), clientSign: 0 });
  }

  /** Another sum for an order or a top-up; of a package, for its first order. */
  change(id: number, sum: number): void {
    const item = this.findOpen(id);
    this.edit(item, [withSum(item.orders.find(isOpen)!, sum)]);
  }

  /** Another day for an order or a package. */
  postpone(id: number, days: number): void {
    const item = this.findOpen(id);
    const paymentDate = addDays(today(), days);
    this.edit(
      item,
      item.orders.map((order) => ({ ...order, paymentDate })),
    );
  }

  /** One more order in a package, like its first one. */
  add(packageId: number, sum: number): void {
    const item = this.findPackage(packageId);
    const order = withSum(item.orders.find(isOpen)!, sum);
    this.edit(item, [{ ...order, orderId: this.core.state.nextId() }]);
  }

  refuse(id: number): void {
    const { world, orders } = this.findOpen(id);
    rejectOrders(world, orders.filter(isOpen), `Odrzucone przez: ${this.name}`);
  }

  delete(id: number): void {
    const { world, orders } = this.findOpen(id);
    changeOrders(world, orders, inState('deleted'));
  }

  unpack(packageId: number): void {
    const { world, orders } = this.findPackage(packageId);
    unpackOrders(world, orders);
  }

  /** Signs a while later, too, what the customer has signed. */
  work(): void {
    const seen = this.core.state.data.ledger.filter(({ time }) => time < Date.now() - patienceMs);
    const signed = new Set(seen.flatMap(({ action, subject }) => (action === 'signed' ? subject : [])));
    if (signed.size === 0) return;
    const isSigned = ({ id, orders }: Item) =>
      signed.has(id) && orders.some(({ clientSign }) => clientSign & signers.customer);
    for (const item of this.items()) if (this.isAwaited(item) && isSigned(item)) this.decide(item, 'sign');
  }

  /** All items with which somebody can do something, but for those that the bank is at work on. */
  items(): Item[] {
    const { worlds, bookings } = this.core;
    return [...worlds.values()]
      .filter(({ profile }) => profile.corporate || this.role === 'customer')
      .flatMap(itemsOf)
      .filter(({ world, orders }) =>
        everybody.some((signer) => nextActions(world, orders, signer).length > 0),
      )
      .filter(({ orders }) => !orders.some(({ orderId }) => bookings.isWaiting(orderId)));
  }

  private can({ world, orders }: Item, action: string): boolean {
    return nextActions(world, orders, this.signer).includes(action);
  }

  private isAwaited(item: Item): boolean {
    return signaturesNeeded(item.world, item.orders) > 1 && this.can(item, 'sign');
  }

  private decide(item: Item, action: 'sign' | 'realization' | 'signAndRealization' | 'revertSign'): void {
    const { id, name, world, orders } = item;
    if (!this.can(item, action)) throw new Error(`${this.name} cannot do this with ${id} now.`);
    const button = action === 'revertSign' ? 'confirm' : action;
    decide(this.core, world, orders, { action, button, signer: this.signer });
    if (action !== 'sign' || this.role === 'customer') return;
    const signs = orders.some(isBeingWithdrawn) ? 'Anulowanie podpisuje' : 'Podpisuje';
    this.core.push.send(world.profile.key, { title: `${signs} także ${this.name}`, body: name });
  }

  private find(id: number): Item {
    const item = this.items().find((one) => one.id === id);
    if (!item) throw new Error(`Nothing with the number ${id} waits for anybody.`);
    return item;
  }

  private findOpen(id: number): Item {
    const item = this.find(id);
    if (!item.orders.some(isOpen)) throw new Error(`${id} is sent already.`);
    return item;
  }

  private findPackage(id: number): Item {
    const item = this.findOpen(id);
    if (item.orders[0]!.packageId === null) throw new Error(`${id} is no package.`);
    return item;
  }

  /** Nobody has signed the new values, so the old signatures go, and whoever changed the orders signs instead. */
  private edit({ id, world, orders }: Item, changed: Order[]): void {
    const isSigned = orders.some(({ clientSign }) => clientSign > 0);
    for (const order of changed) world.orders.put(order);
    const edited = this.findOpen(id)
      .orders.filter(isOpen)
      .map((order) => ({ ...order, clientSign: 0 }));
    const needed = signaturesNeeded(world, edited);
    setSignature(world, edited, this.signer, { isSigned, needed });
  }
}
