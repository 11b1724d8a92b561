/*
 * Plays through the customer's generated life and offers the result for each profile as accounts,
 * cards, orders and papers. One run fills common books day by day up to tomorrow; each World then
 * picks out its own accounts and builds its tables from the generated rows and the changes kept in
 * its ProfileState. Balances and locked sums are worked out on request from the history, the
 * orders and the holds. New bookings go through post, which needs the latest row to give the next
 * id and balance.
 */
import { money } from '../json.ts';
import { type Manners, usualManners } from '../manners.ts';
import type { BankState, ProfileState } from '../state.ts';
import { Table } from '../table.ts';
import { type Account, type AccountPlan, accountPlans, accountRecord, plansOf } from './accounts.ts';
import { Books, type Entry, type Operation, operationRecord } from './books.ts';
import {
  type CardHold,
  type CardPlan,
  cardHolds,
  cardRecord,
  cardsOf,
  creditCardDay,
  creditPlan,
} from './cards.ts';
import { companyDay } from './companyLife.ts';
import { addDays, type Day, dayNumber, daysBetween, momentOf, monthDay, today } from './days.ts';
import { depositDay } from './deposits.ts';
import { homeDay } from './homeLife.ts';
import { loanSchedule } from './loan.ts';
import { orderRecords } from './orderLife.ts';
import { isIn } from './orderStates.ts';
import type { Order } from './orders.ts';
import {
  type Message,
  messageRecords,
  type News,
  newsRecords,
  type PushMessage,
  pushRecords,
} from './papers.ts';
import type { VersionedResource } from './parameters.ts';
import { type Profile, profiles } from './profiles.ts';
import {
  type RechargeRecipient,
  type Recipient,
  rechargeRecipientRecords,
  recipientRecords,
} from './recipients.ts';
import { type WaitingAuthorization, waitingRecords } from './waiting.ts';

/**
 * The decree id gives the order, not the date, so ids have to grow with time; post sees to that
 * for new bookings.
 */
const latestFirst = (first: Operation, second: Operation): number => second.decreeId - first.decreeId;

/** The customer's life up to now, and what is held for tomorrow. */
interface Life {
  operations: Operation[];
  /**
   * The constructor hands these to cardHolds and keeps them out of the history.
   */
  tomorrow: Operation[];
}

/** One profile's products and papers. */
export class World {
  readonly history: Table<Operation>;
  readonly orders: Table<Order>;
  readonly recipients: Table<Recipient>;
  readonly rechargeRecipients: Table<RechargeRecipient>;
  readonly messages: Table<Message>;
  readonly news: Table<News>;
  readonly pushMessages: Table<PushMessage>;
  readonly waiting: Table<WaitingAuthorization>;
  readonly holds: CardHold[];
  /** Hears of each operation that is booked from now on. */
  onPost: (operation: Operation) => void = () => {};
  /** What the credit card's own books hold. */
  readonly creditCard: Operation[];

  constructor(
    readonly profile: Profile,
    readonly kept: ProfileState,
    life: Life,
    readonly manners: Manners,
  ) {
    const accounts = new Set(plansOf(profile).map(({ accountId }) => accountId));
    // Both worlds get the same life, so each keeps just the operations on its own accounts.
    const own = life.operations.filter(({ accountId }) => accounts.has(accountId));
    const day = today();
    this.history = this.table('history', 'decreeId', own);
    // Generated rows already carry balances, which need working out anew only when there are kept
    // changes to the history.
    if (Object.keys(kept.changes.history ?? {}).length > 0) this.rebalance();
    this.orders = this.table('orders', 'orderId', orderRecords(profile, own, day));
    this.recipients = this.table('recipients', 'templateId', recipientRecords(profile));
    this.rechargeRecipients = this.table(
      'rechargeRecipients',
      'rechargeRecipientId',
      rechargeRecipientRecords(profile),
    );
    this.messages = this.table('messages', 'bankMessageId', messageRecords(profile, day));
    this.news = this.table('news', 'bankNewsId', newsRecords(day));
    this.pushMessages = this.table('pushMessages', 'mobilePushId', pushRecords(own));
    this.waiting = this.table('waiting', 'signId', waitingRecords(profile, Date.now()));
    this.holds = cardHolds(profile, life.tomorrow);
    this.creditCard = life.operations.filter(({ accountId }) => accountId === creditPlan.accountId);
  }

  private table<T extends object>(name: string, key: keyof T & string, rows: Iterable<T>): Table<T> {
    // The table receives the very object that sits in kept.changes, not a copy, so a missing one
    // has to be stored there first.
    this.kept.changes[name] ??= {};
    return new Table(key, rows, this.kept.changes[name]);
  }

  /** Tells the application that its copies of these resources are old. */
  touch(...resources: VersionedResource[]): void {
    // A resource without a version counts as 1, so its first touch gives 2.
    for (const name of resources) this.kept.versions[name] = (this.kept.versions[name] ?? 1) + 1;
  }

  /** What the customer paid earlier lowers every later balance. */
  private rebalance(): void {
    const balances = new Map(plansOf(this.profile).map(({ accountId, opening }) => [accountId, opening]));
    // Goes from oldest to newest, adding each amount to its account's running balance: an opening
    // of 1000 followed by -200 and 50 leaves 800 and then 850.
    for (const operation of this.latestHistory().reverse()) {
      const balance = (balances.get(operation.accountId) ?? 0) + operation.amount.value;
      balances.set(operation.accountId, balance);
      operation.balance = money(balance);
    }
  }

  latestHistory(): Operation[] {
    return this.history.all().sort(latestFirst);
  }

  balance(plan: AccountPlan): number {
    const last = this.latestHistory().find(({ accountId }) => accountId === plan.accountId);
    // An account without operations stands at its opening balance.
    return last?.balance.value ?? plan.opening;
  }

  /** Books an operation now. */
  post(entry: Omit<Entry, 'day'>): Operation {
    const day = today();
    // An empty history counts as 0. On a day with number 500 the first booking gets 5005000 and
    // the next 5005001.
    const last = this.latestHistory()[0]?.decreeId ?? 0;
    // Generated ids of a day stay below, those of the next day above.
    const id = Math.max(last + 1, dayNumber(day) * 10_000 + 5_000);
    // The amount carries its sign, so a payment lowers the balance. The old balance is read before
    // put, while the latest row is still the previous one.
    const balance = this.balance(entry.account) + entry.amount;
    const operation = this.history.put(operationRecord({ ...entry, day }, id, balance));
    this.onPost(operation);
    return operation;
  }

  /** What waits on the account for the day of a transfer. */
  setAside(order: Order): number {
    return order.lockFunds && isIn(order, 'passedOn') ? order.totalAmount.value : 0;
  }

  private locked(accountId: number): number {
    const orders = this.orders.all().filter((order) => order.accountId === accountId);
    const forOrders = orders.reduce((sum, order) => sum + this.setAside(order), 0);
    // Cards of other accounts drop out, because flatMap turns their empty list into nothing.
    const cards = new Set(
      cardsOf(this.profile).flatMap((card) => (card.account.accountId === accountId ? card.cardId : [])),
    );
    return this.holds.reduce(
      (sum, hold) => sum + (cards.has(hold.cardId) ? hold.amount.value : 0),
      forOrders,
    );
  }

  accounts(): Account[] {
    const day = today();
    const history = this.latestHistory();
    // Outgoing amounts are negative, so subtracting them gives a positive sum: -120 and -30 make
    // 150. Days compare as strings, and the day in since is itself included.
    const spent = (plan: AccountPlan, since: Day): number =>
      history
        .filter(({ accountId, documentDate }) => accountId === plan.accountId && documentDate >= since)
        .filter(({ type, discretion }) => discretion && /TRANSFER|EXPRESS|FOREIGN|TAX/.test(type))
        .reduce((sum, { amount }) => sum - amount.value, 0);
    const records = plansOf(this.profile).map((plan) => {
      const sums = {
        balance: history.find(({ accountId }) => accountId === plan.accountId)?.balance.value ?? plan.opening,
        locked: this.locked(plan.accountId),
        usedToday: spent(plan, day),
        usedThisMonth: spent(plan, monthDay(day, 0, 1)),
      };
      // The last argument is the final day of the previous month: for 2027-03-09 it is 2027-02-28.
      return accountRecord(plan, sums, momentOf(new Date()), addDays(monthDay(day, 0, 1), -1));
    });
    const vat = records.find(({ isVatAccount }) => isVatAccount);
    // Without a VAT account this stays undefined, and spreading undefined adds nothing to the main
    // account.
    const linked = vat && {
      vatAccountId: vat.accountId,
      vatAccountNrb: vat.nrb,
      vatAccountBalance: vat.balance,
      vatAccountAvailableAmount: vat.availableAmount,
      vatAccountPredictedAvailableAmount: vat.predictedAvailableAmount,
    };
    return records.map((account) => (account.isMainAccount ? { ...account, ...linked } : account));
  }

  cards(): ReturnType<typeof cardRecord>[] {
    return cardsOf(this.profile).map((card) => {
      const { accountId } = card.account;
      // The credit card's rows run oldest first, so the last one has the current balance; with no
      // rows it is 0.
      const balance = card.credit ? (this.creditCard.at(-1)?.balance.value ?? 0) : this.balance(card.account);
      return cardRecord(card, balance, this.locked(accountId), today());
    });
  }

  cardOperations(card: CardPlan): Operation[] {
    // The copy keeps reverse from turning the stored list round, which would break the at(-1) in
    // cards. For other cards the rows cover all accounts of the profile.
    return card.credit ? [...this.creditCard].reverse() : this.latestHistory();
  }
}

/** Two years before the bank was founded the customer's history begins; it goes on for as long as the bank does. */
function live(founded: Day): Life {
  const books = new Books([...Object.values(accountPlans), creditPlan]);
  // Keyed by day, so that homeDay gets an instalment on its due day and undefined on the rest.
  const instalments = new Map(loanSchedule(loanStart(founded)).map((one) => [one.day, one]));
  const last = addDays(today(), 1);
  for (const day of daysBetween(monthDay(founded, -24, 1), last)) {
    companyDay(books, day);
    depositDay(books, day, founded);
    creditCardDay(books, day);
    homeDay(books, day, instalments.get(day));
  }
  // The count of rows before tomorrow is also the index where tomorrow's begin. This holds only
  // while the books stay in order of day, so the loop above must not book out of order.
  const operations = books.operations.filter(({ documentDate }) => documentDate < last);
  return { operations, tomorrow: books.operations.slice(operations.length) };
}

/** The day of the loan: a good part of it is paid, and a good part still ahead. */
export const loanStart = (founded: Day): Day => monthDay(founded, -20, 15);

export function makeWorlds(state: BankState, manners = usualManners()): Map<string, World> {
  // One run serves all profiles. The key of the resulting Map is also the one under which the
  // state of a profile is fetched.
  const life = live(state.data.founded);
  return new Map(
    profiles.map((profile) => [profile.key, new World(profile, state.profile(profile.key), life, manners)]),
  );
}
