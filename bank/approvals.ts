import { randomInt } from 'node:crypto';
import { decidedAlready } from './bookings.ts';
import type { Core } from './core.ts';
import { profiles } from './data/profiles.ts';
import type { WaitingAuthorization } from './data/waiting.ts';
import type { World } from './data/world.ts';
import type { Device } from './state.ts';

const seconds = () => Math.floor(Date.now() / 1000);

/** What the customer orders in the web banking and decides on his phone. */
export interface WebOrder {
  title: string;
  text: string;
  payload?: WaitingAuthorization['payload'];
  /** How long he may decide, in seconds. */
  time?: number;
}

/** A browser that shows a code and waits for the customer's phone. */
interface WebLogin {
  until: number;
  order: WaitingAuthorization;
  /** Known once a phone has asked about the code. */
  profile?: string;
}

const browser = { browser: 'Firefox', system: 'Ubuntu', user_agent: 'Tallo Web', ip: '192.0.2.47' };

const origin: WaitingAuthorization['payload'] = [
  { title: 'Przeglądarka', value: browser.browser, format: 'BROWSER' },
  { title: 'System operacyjny', value: browser.system, format: 'OS' },
  { title: 'Adres IP', value: browser.ip, format: 'IP' },
];

/** The web banking's side of everything that it asks the customer's phone. */
export class Approvals {
  private readonly logins = new Map<string, WebLogin>();

  constructor(
    private readonly core: Pick<
      Core,
      'state' | 'worlds' | 'authorizations' | 'push' | 'notices' | 'bookings'
    >,
  ) {}

  /** Tells the customer's phones, and answers the number under which it waits. */
  order(order: WebOrder, profile = profiles[0]!.key): number {
    const { payload = [], ...texts } = order;
    const waiting = this.make({ ...texts, payload: [...payload, ...origin] });
    const { signId, type, title, text } = waiting;
    const world = this.core.worlds.get(profile)!;
    world.waiting.put(waiting);
    world.touch('authorization');
    this.core.push.send(profile, {
      title: 'Potwierdź operację z Tallo Web',
      body: `${title}. ${text}`,
      data: { category: 'AUTHORIZATIONS', modulo: profile, signId: String(signId), type: String(type) },
    });
    return signId;
  }

  /** Answers the code that the browser shows. */
  showLoginCode(time = 120): string {
    const code = String(randomInt(1e8)).padStart(8, '0');
    const order = this.make({
      title: 'Logowanie',
      text: 'Logowanie do bankowości internetowej',
      payload: origin,
      time,
    });
    this.logins.set(code, { order, until: order.expirationDate });
    return code;
  }

  /** What a phone learns of a code; nothing of one that no browser shows. */
  findLogin(code: unknown, world: World, device: Device): object | null {
    const login = this.logins.get(String(code));
    if (!login || login.until <= seconds()) return null;
    const profile = world.profile.key;
    login.profile ??= profile;
    if (login.profile !== profile) return null;
    const { signId: id, type, createDate, expirationDate } = login.order;
    if (!world.waiting.get(id)) world.waiting.put(login.order);
    if (this.statusOf(world.waiting.get(id)!) !== 'ACTIVE') return null;
    return {
      ...browser,
      ...this.open(world, login.order, device),
      type,
      creationDate: createDate * 1000,
      expirationDate: expirationDate * 1000,
      currentTime: Date.now(),
    };
  }

  statusOf({ status, expirationDate }: WaitingAuthorization): WaitingAuthorization['status'] {
    return status === 'ACTIVE' && expirationDate <= seconds() ? 'EXPIRED' : status;
  }

  /** Lets the customer decide, and tells how he signs. */
  open(world: World, { signId: id, type, title, expirationDate }: WaitingAuthorization, device: Device) {
    const profile = world.profile.key;
    const { bookings, state, notices } = this.core;
    const decide = (status: 'ACCEPTED' | 'REJECTED') => {
      bookings.assertFree([id]);
      if (this.statusOf(world.waiting.get(id)!) !== 'ACTIVE') throw decidedAlready();
      const run = () => {
        world.waiting.change(id, { status });
        world.touch('authorization');
        const action = status === 'ACCEPTED' ? 'signed' : 'rejected';
        state.record({ profile, kind: 'authorization', action, subject: id, data: { title } });
        if (this.isLogin(id)) notices.tellLogin(world, status === 'ACCEPTED');
      };
      return bookings.change(run, [id]);
    };
    return this.core.authorizations.openStarted(
      {
        id,
        type,
        profile,
        until: expirationDate * 1000,
        perform: () => decide('ACCEPTED'),
        reject: () => decide('REJECTED'),
      },
      device,
    );
  }

  private isLogin(id: number): boolean {
    return [...this.logins.values()].some(({ order }) => order.signId === id);
  }

  private make({ time = 300, title, text, payload = [] }: WebOrder): WaitingAuthorization {
    const createDate = seconds();
    return {
      signId: this.core.state.nextId(),
      type: 30,
      title,
      text,
      payload,
      createDate,
      expirationDate: createDate + time,
      status: 'ACTIVE',
    };
  }
}
