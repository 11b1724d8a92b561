import type { Core } from './core.ts';
import { inState, isIn } from './data/orderStates.ts';
import { type Order, orderTypes, signers } from './data/orders.ts';
import { people } from './data/people.ts';
import type { World } from './data/world.ts';
import { money } from './json.ts';
import { changeOrders, unpackOrders } from './orderSteps.ts';
import { ordersIn, packageRecords, soundOrders } from './packages.ts';
import { setSignature, signaturesNeeded, sumOf } from './signatures.ts';

const colleague = people.potter.name;

/** How long it takes until he has seen what the customer signed. */
const patienceMs = 60_000;

/** What is signed as one: an order, a top-up, or a package. */
interface Paper {
  id: number;
  name: string;
  orders: Order[];
  sum: number;
}

const papersOf = (world: World): Paper[] =>
  [
    ...world.orders.all().flatMap((order) => {
      return order.packageId === null ? { id: order.orderId, name: order.title, orders: [order] } : [];
    }),
    ...packageRecords(world).map(({ packageId: id, name }) => ({ id, name, orders: ordersIn(world, id) })),
  ].map((paper) => ({ ...paper, sum: sumOf(paper.orders) }));

const isOpen = (order: Order): boolean => isIn(order, 'new', 'partlySigned', 'signed');

function awaitsColleague(world: World, { orders }: Paper): boolean {
  const order = orders.find((one) => isIn(one, 'new', 'partlySigned'));
  return (
    order !== undefined && !(order.clientSign & signers.colleague) && signaturesNeeded(world, orders) > 1
  );
}

function withSum(order: Order, sum: number): Order {
  const amount = money(sum);
  const isTopUp = order.orderType === orderTypes.recharge;
  return { ...order, amount, totalAmount: amount, ...(isTopUp && { rechargeAmount: amount }) };
}

/** Works for the customer's company beside her: signs, too, and changes what has not been sent yet. */
export class Colleague {
  private readonly world: World;

  constructor(private readonly core: Pick<Core, 'state' | 'worlds' | 'push' | 'bookings'>) {
    this.world = [...core.worlds.values()].find(({ profile }) => profile.corporate)!;
  }

  /** Signs an order, a top-up or a package, or all that need two people. Answers their names. */
  sign(id?: number): string[] {
    const papers = this.papers().filter((paper) => awaitsColleague(this.world, paper));
    return this.signAll(id === undefined ? papers : [this.find(id)]);
  }

  /** Another sum for an order or a top-up; of a package, for its first order. */
  change(id: number, sum: number): void {
    this.edit(id, (order) => withSum(order, sum));
  }

  /** One more order in a package, like its first one. */
  add(packageId: number, sum: number): void {
    this.assertPackage(packageId);
    this.edit(packageId, (order) => ({ ...withSum(order, sum), orderId: this.core.state.nextId() }));
  }

  refuse(id: number): void {
    const rejectionReason = `Odrzucone przez: ${colleague}`;
    const orders = this.find(id).orders.filter(isOpen);
    changeOrders(this.world, orders, { ...inState('rejected'), rejectionReason });
  }

  delete(id: number): void {
    changeOrders(this.world, this.find(id).orders, inState('deleted'));
  }

  unpack(packageId: number): void {
    this.assertPackage(packageId);
    unpackOrders(this.world, this.find(packageId).orders);
  }

  /** What the customer has signed is signed by the colleague, too, a while later. */
  work(): void {
    const seen = this.core.state.data.ledger.filter(({ time }) => time < Date.now() - patienceMs);
    const signed = new Set(seen.flatMap(({ action, subject }) => (action === 'signed' ? subject : [])));
    if (signed.size === 0) return;
    const isSigned = ({ id, orders }: Paper) =>
      signed.has(id) && orders.some(({ clientSign }) => clientSign & signers.customer);
    this.signAll(this.papers().filter((paper) => awaitsColleague(this.world, paper) && isSigned(paper)));
  }

  /** What nobody has sent yet, and what the bank is not at work on. */
  papers(): Paper[] {
    const { bookings } = this.core;
    return papersOf(this.world).filter(
      ({ orders }) => orders.some(isOpen) && !orders.some(({ orderId }) => bookings.isWaiting(orderId)),
    );
  }

  private find(id: number): Paper {
    const paper = this.papers().find((one) => one.id === id);
    if (!paper) throw new Error(`Nothing with the number ${id} waits to be sent.`);
    return paper;
  }

  private assertPackage(id: number): void {
    if (ordersIn(this.world, id).length === 0) throw new Error(`${id} is no package.`);
  }

  /** Whoever had signed has not signed what it is now: the colleague does so in their place. */
  private edit(id: number, change: (order: Order) => Order): void {
    const { orders } = this.find(id);
    const isSigned = orders.some(({ clientSign }) => clientSign > 0);
    this.world.orders.put(change(orders.find(isOpen)!));
    const edited = this.find(id)
      .orders.filter(isOpen)
      .map((order) => ({ ...order, clientSign: 0 }));
    const needed = signaturesNeeded(this.world, edited);
    setSignature(this.world, edited, signers.colleague, { isSigned, needed });
  }

  private signAll(papers: Paper[]): string[] {
    for (const { name, orders } of papers) {
      const needed = signaturesNeeded(this.world, orders);
      setSignature(this.world, soundOrders(this.world, orders), signers.colleague, {
        isSigned: true,
        needed,
      });
      this.core.push.send(this.world.profile.key, { title: `Podpisuje także ${colleague}`, body: name });
    }
    return papers.map(({ name }) => name);
  }
}
