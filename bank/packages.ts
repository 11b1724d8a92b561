import { accountPlans } from './data/accounts.ts';
import { addDays, type Day, today } from './data/days.ts';
import { bankNameOf, banks, isNrb } from './data/numbers.ts';
import { openPackages } from './data/orderLife.ts';
import { inState, isBeingWithdrawn, isIn, withEnding } from './data/orderStates.ts';
import type { Order } from './data/orders.ts';
import type { World } from './data/world.ts';
import { money } from './json.ts';
import { nextActions, sumOf } from './signatures.ts';

export const ordersIn = (world: World, packageId: number): Order[] =>
  world.orders.all().filter((order) => order.packageId === packageId);

/** A package has the status of its orders, of which those that were refused no longer count. */
function statusOf(orders: readonly Order[]) {
  const rest = orders.filter((order) => !isIn(order, 'rejected'));
  const [first = orders[0]!] = rest;
  if (rest.some(({ orderStatusId }) => orderStatusId !== first.orderStatusId))
    return { status: 107, statusName: 'różne' };
  if (isIn(first, 'done') && rest.length < orders.length)
    return { status: 24, statusName: 'częściowo zrealizowana' };
  return { status: first.orderStatusId, statusName: withEnding(first.status, 'a') };
}

const isWaiting = (order: Order): boolean => isIn(order, 'new', 'partlySigned', 'signed');

export function packageActions(world: World, orders: readonly Order[]): string[] {
  return [...nextActions(world, orders), ...(orders.some(isWaiting) ? ['unpack'] : [])];
}

function packageRecord(world: World, packageId: number, orders: readonly Order[]) {
  const [first] = orders as [Order];
  const [name, type] = openPackages[packageId] ?? [first.title.replace('Wynagrodzenie', 'Wynagrodzenia'), 2];
  return {
    packageId,
    name,
    paymentDate: first.paymentDate,
    type,
    creationDate: first.creationDate,
    ...statusOf(orders),
    icon: null,
    statusUser: 1,
    currencyId: first.currencyId,
    currency: first.currency,
    resource: 'ordersPackages',
    ordersCount: orders.length,
    amount: money(sumOf(orders)),
    clientSign: first.clientSign,
    tppId: null,
    tppTransactionId: null,
    mobileActions: packageActions(world, orders).join(','),
    restResource: 'ordersPackages',
  };
}

/** Latest first. */
export function packageRecords(world: World) {
  const packages = new Map<number, Order[]>();
  for (const order of world.orders.all())
    if (order.packageId !== null)
      packages.set(order.packageId, [...(packages.get(order.packageId) ?? []), order]);
  const records = [...packages].map(([packageId, orders]) => packageRecord(world, packageId, orders));
  return records.sort((first, second) => second.creationDate.localeCompare(first.creationDate));
}

const isClosed = (nrb: string): boolean =>
  bankNameOf(nrb) === banks.own.name && !Object.values(accountPlans).some((plan) => plan.nrb === nrb);

/** For so many days after its date an order can still be signed, and is then paid late. */
const daysOfGrace = 7;

function faultOf({ recipientNrb, paymentDate, rejectionReason }: Order, day: Day): string | null {
  const nrb = recipientNrb ?? '';
  if (rejectionReason) return rejectionReason;
  if (!isNrb(nrb)) return 'Nieprawidłowy numer rachunku odbiorcy.';
  if (isClosed(nrb)) return 'Rachunek odbiorcy jest zamknięty.';
  return addDays(paymentDate, daysOfGrace) < day ? 'Data przelewu już minęła.' : null;
}

/** Why the bank cannot carry out some of a package's orders. */
function faultsOf(world: World, orders: readonly Order[]): Map<number, string> {
  const left = new Map(world.accounts().map((account) => [account.accountId, account.availableAmount.value]));
  const faults = new Map<number, string>();
  for (const order of orders) {
    // An order that is wrong can be withdrawn, too.
    if (isBeingWithdrawn(order)) continue;
    const rest = (left.get(order.accountId) ?? 0) - order.totalAmount.value;
    const fault = faultOf(order, today()) ?? (rest < 0 ? 'Brak wystarczających środków na rachunku.' : null);
    if (fault) faults.set(order.orderId, fault);
    else left.set(order.accountId, rest);
  }
  return faults;
}

/** Which orders of a package an action leaves out, and why. */
export function faultsFor(action: string, world: World, orders: readonly Order[]): Map<number, string> {
  if (action === 'unpack') return new Map();
  // A refused order bears no signature that could be taken back.
  if (action === 'revertSign')
    return new Map(
      orders.flatMap((order) => (order.rejectionReason ? [[order.orderId, order.rejectionReason]] : [])),
    );
  return faultsOf(world, orders);
}

/** Refuses what cannot be carried out of a package, and answers the rest. */
export function soundOrders(world: World, orders: readonly Order[]): Order[] {
  if (!orders[0]?.packageId) return [...orders];
  const faults = faultsOf(world, orders);
  for (const [orderId, rejectionReason] of faults)
    world.orders.change(orderId, { ...inState('rejected'), rejectionReason });
  return orders.filter(({ orderId }) => !faults.has(orderId));
}
