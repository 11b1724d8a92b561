import { createServer } from 'node:https';
import type { AddressInfo, Socket } from 'node:net';
import { getRequestListener } from '@hono/node-server';
import { makeApp } from './app.ts';
import { Approvals, type WebOrder } from './approvals.ts';
import { Authorizations } from './authorizations.ts';
import { Blik, type BlikPayment, type BlikTransaction } from './blik.ts';
import { Bookings } from './bookings.ts';
import { type CarriedOut, carriedOut, type ItemId } from './carriedOut.ts';
import { bankCertificate } from './certificate.ts';
import type { Core, RequestRecord } from './core.ts';
import { Credentials } from './credentials.ts';
import { profiles } from './data/profiles.ts';
import { makeWorlds } from './data/world.ts';
import { Documents } from './documents.ts';
import { type BankEvent, EventHub } from './events.ts';
import { type Fault, FaultTable } from './faults.ts';
import { answerCustomer, type NewsNote, publishNews } from './letters.ts';
import { type Manners, usualManners } from './manners.ts';
import { Notices } from './notices.ts';
import { executeDue, type IncomingMoney, receiveMoney } from './payments.ts';
import { Person } from './person.ts';
import { Push, type PushNote } from './push.ts';
import { PushService } from './pushService.ts';
import { type ApplicationSettings, applicationSettings, bankSettings } from './settings.ts';
import { BankState, type LedgerEntry, type Session } from './state.ts';

export type { WebOrder } from './approvals.ts';
export type { BlikPayment, BlikTransaction } from './blik.ts';
export type { CarriedOut, ItemId } from './carriedOut.ts';
export type { RequestRecord } from './core.ts';
export { makeHistory, makeRecipients } from './data/benchmark.ts';
export type { BankEvent } from './events.ts';
export { type Fault, type FaultKind, faultKinds } from './faults.ts';
export { encode } from './json.ts';
export type { PushNote } from './push.ts';
export type { ApplicationSettings } from './settings.ts';
export type { LedgerEntry, Session } from './state.ts';

export interface Bank {
  settings: ApplicationSettings;
  customer: { activationCode: string; login: string; pin: string; name: string };
  fail(fault: Fault): Fault;
  /** The faults still to come; take entries out to end them. */
  faults: Fault[];
  requests: RequestRecord[];
  ledger: readonly LedgerEntry[];
  /** What the bank was asked to do and what it paid, for one item or for all together. */
  carriedOut(item?: ItemId): CarriedOut;
  sessions: readonly Session[];
  /** The ways in which this bank differs from others. */
  manners: Manners;
  /** Does what the bank has accepted and not done yet, see `manners.bookingDelay`. */
  book(): void;
  /** A new activation code, for another device. */
  issueActivationCode(): string;
  /** Sends an event to every open event stream. */
  announce(event: BankEvent): void;
  /** Sends a message to the customer's phones, for his first profile unless told, and answers its `pushId`. */
  push(note: PushNote, profile?: string): number;
  /** Publishes news for the customer's first profile, which opens after his next login. */
  publishNews(note: NewsNote): void;
  /** Answers the customer in the thread in which he wrote last. */
  answerCustomer(text: string): void;
  /** Money comes from another bank; answers what is on the account then. */
  receiveMoney(money: IncomingMoney): number;
  /** A shop takes the code that the phone shows. */
  payWithBlik(payment: BlikPayment): BlikTransaction;
  /** The shop no longer wants what the customer has not decided yet. */
  cancelBlikPayment(): void;
  /** The customer orders something in the web banking, for his first profile unless told; answers its number. */
  orderInWeb(order: WebOrder, profile?: string): number;
  /** A browser shows a code that logs the customer in; valid for `seconds`. */
  showLoginCode(seconds?: number): string;
  /** Somebody logs in to the web banking with a password, or with a wrong one. */
  logInToWeb(isRight?: boolean): void;
  /** The bank carries out one of the customer's standing orders, if there is the money for it. */
  payStandingOrder(name: string): boolean;
  /** The clock strikes an hour, this one unless told, at which the customer may want to hear his balances. */
  strikeHour(hour?: number): void;
  /** Somebody who works on the company's orders, top-ups and packages beside the customer. */
  colleague: Person;
  /** A third person who signs for the company, where two are not enough. */
  partner: Person;
  /** The customer herself, in the web banking. */
  customerInWeb: Person;
  /** The day comes for all orders that are dated ahead. */
  payDatedAhead(): void;
  /** From now on every session token gets a 401. */
  expireSessions(): void;
  close(): Promise<void>;
}

export async function startBank(options: { folder?: string; port?: number } = {}): Promise<Bank> {
  const state = new BankState(options.folder);
  const certificate = await bankCertificate(options.folder);
  const faults = new FaultTable();
  const credentials = new Credentials(state);
  const pushService = new PushService();
  const manners = usualManners();
  const worlds = makeWorlds(state, manners);
  const push = new Push({ state, worlds }, pushService);
  const parts = {
    state,
    worlds,
    events: new EventHub(),
    push,
    notices: new Notices({ state, worlds, push }),
    authorizations: new Authorizations(state, credentials, manners),
    payments: [],
    manners,
    bookings: new Bookings(manners, state),
  };
  const core: Core = {
    ...parts,
    blik: new Blik(parts),
    colleague: new Person(parts, 'colleague'),
    approvals: new Approvals(parts),
    credentials,
    documents: new Documents(),
    faults,
    requests: [],
    certificate: certificate.cert,
    address: '',
  };
  executeDue(core);

  const server = createServer(
    // As most servers: a longer address is refused.
    { key: certificate.private, cert: certificate.cert, maxHeaderSize: 8 * 1024 },
    getRequestListener(makeApp(core).fetch),
  );
  const sockets = new Set<Socket>();
  server.prependListener('connection', (socket: Socket) => {
    sockets.add(socket);
    socket.on('close', () => sockets.delete(socket));
    if (faults.takeRefusal()) socket.destroy();
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(options.port ?? 0, '127.0.0.1', resolve);
  });
  const { port } = server.address() as AddressInfo;
  core.address = `localhost:${port}`;
  const pushAddress = await pushService.open();

  const unused = state.data.codes.findLast((entry) => !entry.used);
  const customer = {
    activationCode: unused?.code ?? state.issueActivationCode(),
    login: bankSettings.customer.login,
    name: bankSettings.customer.name,
    get pin() {
      return state.data.pin;
    },
  };
  return {
    settings: applicationSettings(port, certificate.cert, pushAddress),
    customer,
    fail: (fault) => faults.add(fault),
    faults: faults.faults,
    requests: core.requests,
    ledger: state.data.ledger,
    carriedOut: (item) => carriedOut(core, item),
    sessions: state.data.sessions,
    manners,
    book: () => core.bookings.bookAll(),
    issueActivationCode: () => state.issueActivationCode(),
    announce: (event) => core.events.send(event),
    push: (note, profile = profiles[0]!.key) => core.push.send(profile, note),
    publishNews: (note) => publishNews(core, profiles[0]!.key, note),
    answerCustomer: (text) => answerCustomer(core, profiles[0]!.key, text),
    receiveMoney: (money) => receiveMoney(core, money),
    payWithBlik: (payment) => core.blik.pay(payment),
    cancelBlikPayment: () => core.blik.cancel(),
    orderInWeb: (order, profile) => core.approvals.order(order, profile),
    showLoginCode: (seconds) => core.approvals.showLoginCode(seconds),
    logInToWeb: (isRight = true) => core.notices.tellLogin(worlds.get(profiles[0]!.key)!, isRight),
    payStandingOrder: (name) => core.notices.payStandingOrder(name),
    strikeHour: (hour) => core.notices.tellBalances(hour),
    colleague: core.colleague,
    partner: new Person(core, 'partner'),
    customerInWeb: new Person(core, 'customer'),
    payDatedAhead: () => executeDue(core, { isDayOfAll: true }),
    expireSessions: () => {
      state.data.sessions.length = 0;
      state.save();
    },
    async close() {
      core.bookings.bookAll();
      core.events.close();
      core.notices.close();
      pushService.close();
      for (const socket of sockets) socket.destroy();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
