/*
 * Turns a transfer request into a stored order and later moves its money. newOrder checks the
 * request and stores the order as 'hiddenNew' if the account covers it. execute takes a stored
 * order by its id and either pays it at once or parks it as 'passedOn', where executeDue picks it
 * up. Both lead to pay, which works out the charges anew, posts them, marks the order done and
 * credits the recipient when that account is among accountPlans.
 */
import { type Charges, chargesOf, costOn, costSentence, isCovered } from './charges.ts';
import { BankError, type Body, type Core } from './core.ts';
import { type AccountPlan, accountPlans, currencyIds, plansOf } from './data/accounts.ts';
import type { OperationKind, Party } from './data/books.ts';
import { taxPeriodOf } from './data/codes.ts';
import { momentOf, today } from './data/days.ts';
import { isNrb } from './data/numbers.ts';
import { inState, isBeingWithdrawn, isIn } from './data/orderStates.ts';
import { type Order, orderRecord, orderTypes } from './data/orders.ts';
import { people } from './data/people.ts';
import { taxAccountOf } from './data/profiles.ts';
import type { World } from './data/world.ts';
import { money } from './json.ts';

/**
 * Shared by the error that newOrder throws and the rejection reason that pay stores, so both tell
 * the customer the same.
 */
const noFunds = 'Brak wystarczających środków na rachunku.';

/**
 * Anything but a string becomes an empty text, so callers can chain defaults with ||. Line breaks
 * vanish without a space in their place: 'a\nb' becomes 'ab'.
 */
const text = (value: unknown): string => (typeof value === 'string' ? value.replaceAll('\n', '').trim() : '');

export function accountOf(world: World, accountId: unknown): AccountPlan {
  // Searches the accounts of this world's profile, so an id from another profile ends in the same
  // error as an unknown one. The comparison is strict: a number sent as text does not match.
  const account = plansOf(world.profile).find((plan) => plan.accountId === accountId);
  if (!account) throw new BankError(400, 'Nie znaleziono rachunku.');
  return account;
}

/** Phone numbers are kept as nine digits. */
export function phoneOf(value: unknown): string {
  // Taking the last nine digits drops a country prefix: '+48 600 100 200' gives 48600100200 and
  // then 600100200. A value sent as a number instead of a string is refused, since text() empties
  // it.
  const digits = text(value).replace(/\D/g, '').slice(-9);
  if (digits.length !== 9) throw new BankError(400, 'Podaj poprawny numer telefonu.');
  return digits;
}

/**
 * An entry of this type also decides what newOrder accepts: an order type without one is refused
 * there.
 */
interface TransferKind {
  booked: OperationKind;
  /** The fields that the bank keeps as the customer typed them. */
  given: readonly string[];
}

/** What the customer can order as a transfer. */
const transferKinds: Readonly<Record<number, TransferKind>> = {
  [orderTypes.domestic]: {
    booked: 'transfer',
    given: [
      'splitPayment',
      'splitPaymentProviderIdentifier',
      'splitPaymentInvoiceNumber',
      'splitPaymentDescription',
      'recipientAddress',
    ],
  },
  [orderTypes.own]: { booked: 'own', given: [] },
  [orderTypes.tax]: {
    booked: 'tax',
    given: [
      'usPayerName',
      'usTypeIdentifier',
      'usIdentifier',
      'usFormSymbol',
      'usPeriodType',
      'usCommitmentIdentifier',
    ],
  },
  [orderTypes.foreign]: {
    booked: 'foreign',
    given: [
      'foreignBic',
      'foreignBankName',
      'foreignTransactionCosts',
      'foreignCurrencyDate',
      'foreignOrderType',
      'foreignRecipientCountryId',
      'commissionAccountId',
      'contactPerson',
      'notifySmsNumber',
    ],
  },
};

/**
 * Needs an order type that has an entry in transferKinds; newOrder checks that first. Listed
 * fields that the request lacks are kept as null, not left out.
 */
function givenBy(body: Body, orderType: number): Body {
  const given = Object.fromEntries(transferKinds[orderType]!.given.map((key) => [key, body[key] ?? null]));
  if (orderType === orderTypes.domestic && typeof body.splitPaymentVatAmount === 'number')
    given.splitPaymentVatAmount = money(body.splitPaymentVatAmount);
  if (orderType === orderTypes.foreign) given.amountInWords1 = text(body.amountInWords);
  // Periods are ordered as numbers and kept as texts.
  if (orderType === orderTypes.tax)
    for (const key of ['usPeriod1', 'usPeriod2', 'usPeriod3'])
      given[key] = body[key] == null ? null : `${body[key]}`;
  return given;
}

/**
 * Falls back step by step: the typed title, then the form symbol and the period joined by ' za ',
 * then 'Przelew'. When only one of symbol and period is there, it stands alone without ' za '.
 */
function titleOf(body: Body): string {
  const period = taxPeriodOf(body);
  return text(body.title) || [text(body.usFormSymbol), period].filter(Boolean).join(' za ') || 'Przelew';
}

/** Reads a new order as the application sends it; nobody sees it before it is signed. */
export function newOrder(core: Core, world: World, body: Body): Order {
  const account = accountOf(world, body.accountId);
  const amount = Number(body.amount);
  const orderType = Number(body.orderType);
  // Spaces go before the number is checked and compared, so a number typed in groups still matches
  // an account's plain one.
  const nrb = text(body.recipientNrb).replaceAll(' ', '');
  // Written as a negation so that NaN, which Number() gives for a missing or unreadable amount, is
  // refused together with zero and negative sums.
  if (!(amount > 0)) throw new BankError(400, 'Podaj kwotę przelewu.');
  if (!transferKinds[orderType]) throw new BankError(400, 'Nieznany rodzaj przelewu.');
  // Foreign recipients may have numbers in another format, so this check is skipped for them.
  if (orderType !== orderTypes.foreign && !isNrb(nrb))
    throw new BankError(400, 'Numer rachunku odbiorcy jest nieprawidłowy.');
  if (nrb === account.nrb) throw new BankError(400, 'Wybierz inny rachunek odbiorcy.');
  // When the recipient is another account of the same profile, its owner's name wins over whatever
  // name was typed.
  const own = plansOf(world.profile).find((plan) => plan.nrb === nrb);
  // Two empty lines join to a single space; the outer trim makes that empty, so that the default
  // name can take over.
  const lines = [body.recipient1, body.recipient2].map(text).join(' ').trim();
  const unnamed = orderType === orderTypes.tax ? taxAccountOf(world.profile).name : 'Odbiorca';
  const day = today();
  const currency =
    Object.entries(currencyIds).find(([, id]) => id === body.currencyId)?.[0] ?? account.currency;
  // The order of the spreads matters: later entries replace equal keys from orderRecord, so the
  // currency chosen in the request wins over one taken from the account.
  const order: Order = {
    ...orderRecord({
      orderId: core.state.nextId(),
      orderType,
      account,
      other: { name: own?.owner.name ?? (text(body.recipientName) || lines || unnamed), nrb },
      amount,
      title: titleOf(body),
      created: day,
      paid: text(body.paymentDate) || day,
      state: 'hiddenNew',
      transferType: text(body.transferType) || undefined,
    }),
    ...givenBy(body, orderType),
    currency,
    currencyId: currencyIds[currency as keyof typeof currencyIds],
    creationDate: momentOf(new Date()),
    lockFunds: body.lockFunds === true,
  };
  // Checked before the order is put, so an uncovered one is not stored. pay checks again, because
  // the balance can change until the order is carried out.
  if (!isCovered(world, order, chargesOf(world, order))) throw new BankError(400, noFunds);
  return world.orders.put({ ...order, psd: costSentence(order) });
}

function bookedAs({ orderType, transferType }: Order): OperationKind {
  // Top-ups must be caught first: transferKinds has no entry for them, and the lookup at the end
  // would fail.
  if (orderType === orderTypes.recharge) return 'recharge';
  const isExpress = orderType === orderTypes.domestic && (transferType === 'X' || transferType === 'B');
  return isExpress ? 'express' : transferKinds[orderType]!.booked;
}

const partyOf = ({ owner, nrb }: AccountPlan): Party => ({ name: owner.name, nrb });

export interface IncomingMoney {
  amount: number;
  account: keyof typeof accountPlans;
  title: string;
}

/** A friend of the customer sends money from another bank. Answers what is on the account then. */
export function receiveMoney({ worlds }: Core, { amount, account: name, title }: IncomingMoney): number {
  const account = accountPlans[name];
  // Relies on a world existing for the owner of each account that can be named here.
  const world = worlds.get(account.owner.key)!;
  world.post({ account, kind: 'incoming', amount, other: people.friend, title });
  world.touch('accounts', 'history');
  return world.balance(account);
}

/**
 * Names just the parts of the core that paying uses, so callers need not hand over a whole Core.
 */
export type Paying = Pick<Core, 'worlds' | 'payments'>;

/** Money sent to an account of this bank arrives at once. */
function arrive(core: Paying, from: World, order: Order): void {
  // Searches the accounts of all owners, not just the payer's. Without a match, nothing is
  // credited and the payment still stands.
  const target = Object.values(accountPlans).find(({ nrb }) => nrb === order.recipientNrb);
  const world = target && core.worlds.get(target.owner.key);
  if (!target || !world) return;
  // The order's sum is in the order's currency, so costOn works out what to post for the target
  // account.
  const amount = costOn(target, order.totalAmount.value, order.currencyId);
  const other = { name: from.profile.name, nrb: order.senderNrb };
  const kind = order.orderType === orderTypes.own ? 'own' : 'incoming';
  world.post({ account: target, kind, amount, other, title: order.title });
  world.touch('accounts', 'history');
}

/** Books what an order takes from the customer's accounts. */
function charge(world: World, order: Order, { payment, fee, tax }: Charges): void {
  const { orderId, title } = order;
  // The tax part is first moved from its own account to the paying one, then the payment leaves
  // from there. With a tax of 23 and a payment of 123, the paying account ends 100 lower and the
  // tax account 23 lower.
  if (tax) {
    const between = { kind: 'own' as const, title: `Podatek VAT, ${title}` };
    world.post({ ...between, account: tax.account, amount: -tax.amount, other: partyOf(payment.account) });
    world.post({ ...between, account: payment.account, amount: tax.amount, other: partyOf(tax.account) });
  }
  const recipient = { name: order.recipientName, nrb: order.recipientNrb ?? undefined };
  const paid = { kind: bookedAs(order), other: recipient, title, orderId };
  world.post({ ...paid, account: payment.account, amount: -payment.amount });
  const forBank = { kind: 'fee' as const, other: { name: 'Bank Lipowy' }, title: `Opłata, ${title}` };
  if (fee) world.post({ ...forBank, account: fee.account, amount: -fee.amount });
}

/** Takes an order's money from the account and passes it on. False when there is not enough of it. */
function pay(core: Paying, world: World, order: Order): boolean {
  const { orderId } = order;
  const charges = chargesOf(world, order);
  // A refusal happens before any posting, so a rejected order leaves the balances as they were.
  if (!isCovered(world, order, charges)) {
    world.orders.change(orderId, { ...inState('rejected'), rejectionReason: noFunds });
    return false;
  }
  charge(world, order, charges);
  core.payments.push({ items: [orderId, order.packageId], amount: order.totalAmount.value });
  world.orders.change(orderId, { ...inState('done'), realizationDate: momentOf(new Date()) });
  world.touch('accounts', 'history');
  arrive(core, world, order);
  return true;
}

/** Carries a signed order out, once, or keeps it for its day. False when the bank has to refuse it. */
export function execute(core: Paying, world: World, orderId: number): boolean {
  const order = world.orders.get(orderId);
  if (!order) throw new BankError(404, 'Nie znaleziono zlecenia.');
  // This list is what makes an order go out once: pay leaves it 'done' or 'rejected' and the
  // branch below 'passedOn', none of which is accepted here again.
  if (!isIn(order, 'hiddenNew', 'new', 'partlySigned', 'signed', 'withdrawn'))
    throw new BankError(400, 'To zlecenie zostało już przekazane.');
  world.touch('orders', 'ordersPackages', 'mobileRecharges');
  // A day already past counts as due too, so a late order is paid at once.
  if (order.paymentDate <= today()) return pay(core, world, order);
  world.orders.change(orderId, inState('passedOn'));
  if (order.lockFunds) world.touch('accounts');
  return true;
}

/** Pays the orders whose day has come, unless their withdrawal is signed by then. */
export function executeDue(core: Paying, { isDayOfAll = false } = {}): void {
  // Read once, so that a run across midnight judges all orders by the same day.
  const day = today();
  for (const world of core.worlds.values())
    for (const order of world.orders.all()) {
      const isAhead = order.paymentDate > day;
      // With isDayOfAll, an order dated five days ahead is treated as due: it gets today's date
      // and is then paid. Orders in other states are skipped either way.
      if (!(isIn(order, 'passedOn') || isBeingWithdrawn(order)) || (isAhead && !isDayOfAll)) continue;
      if (isAhead) world.orders.change(order.orderId, { paymentDate: day });
      // The result can be dropped, since pay itself records a refusal on the order.
      pay(core, world, order);
      world.touch('orders', 'ordersPackages');
    }
}
