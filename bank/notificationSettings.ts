import type { AccountPlan } from './data/accounts.ts';
import { type Day, today } from './data/days.ts';
import type { World } from './data/world.ts';
import { money } from './json.ts';

/** Who gets the notifications of one kind, and when. */
export interface Delivery {
  active: boolean;
  channel: string;
  /** Without one, every phone of the customer. */
  mobileId?: number;
  weekdays: number[];
  hours: number[];
}

const always = {
  weekdays: [1, 2, 3, 4, 5, 6, 7],
  hours: Array.from({ length: 24 }, (_, hour) => hour),
};

/** What holds until the customer has chosen. */
const defaults = {
  'notifications-login': { active: true, channel: 'sms', ...always, loginType: [1, 0] },
  'notifications-standing-orders': { active: false, channel: 'mobile', ...always, status: [8, 9] },
  'notifications-operations': {
    active: true,
    channel: 'mobile',
    ...always,
    minimalDiscretionAmount: 1,
    minimalLoadAmount: 1,
    limit: 500,
    dailyLimit: 50,
  },
  'notifications-balance': {},
};

const accountDefaults = {
  'notifications-operations': {
    enableDiscretion: true,
    enableLoad: true,
    minimalDiscretionAmount: -1,
    minimalLoadAmount: -1,
    limit: -1,
    dailyLimit: -1,
  },
  'notifications-balance': { active: false, channel: 'mobile', weekdays: always.weekdays, hours: [8] },
};

export type NotificationKind = keyof typeof defaults;
type AccountKind = keyof typeof accountDefaults;

/** The customer's own choice stands over what the bank began with. */
export class NotificationSettings {
  constructor(private readonly world: World) {}

  of<K extends NotificationKind>(kind: K): (typeof defaults)[K] & { mobileId?: number } {
    return { ...defaults[kind], ...this.kept(kind) };
  }

  ofAccount<K extends AccountKind>(kind: K, { accountId }: AccountPlan): (typeof accountDefaults)[K] {
    return { ...accountDefaults[kind], ...this.kept(`${kind} ${accountId}`) };
  }

  save(kind: NotificationKind, { accounts, ...general }: Record<string, unknown>): void {
    Object.assign(this.kept(kind), general);
    const entries: Record<string, unknown>[] = Array.isArray(accounts) ? accounts : [];
    for (const { accountId, resetLimit, ...entry } of entries) {
      this.world.kept.notifications[`${kind} ${accountId}`] = entry;
      if (resetLimit) delete this.kept('told')[String(accountId)];
    }
  }

  /** What is left of the limits: those of all accounts together, or the account's own. */
  left(account?: AccountPlan): { limitLeft: number; dailyLimitLeft: number } {
    const kind = 'notifications-operations';
    const { limit, dailyLimit } = account ? this.ofAccount(kind, account) : this.of(kind);
    const days = account
      ? this.toldOn(account.accountId)
      : this.toldAccounts.flatMap((id) => this.toldOn(id));
    const left = (most: number, used: number) => (most < 0 ? -1 : Math.max(0, most - used));
    return {
      limitLeft: left(limit, days.length),
      dailyLimitLeft: left(dailyLimit, days.filter((day) => day === today()).length),
    };
  }

  countTold({ accountId }: AccountPlan): void {
    this.kept('told')[accountId] = [...this.toldOn(accountId), today()];
  }

  private get toldAccounts(): string[] {
    return Object.keys(this.kept('told'));
  }

  /** One day of this month for each notification. */
  private toldOn(accountId: number | string): Day[] {
    const days = (this.kept('told')[accountId] ?? []) as Day[];
    return days.filter((day) => day.startsWith(today().slice(0, 7)));
  }

  private kept(name: string): Record<string, unknown> {
    const { notifications } = this.world.kept;
    notifications[name] ??= {};
    return notifications[name];
  }
}

/** Amounts come back from a request as plain numbers. */
export const withAmounts = (settings: object): object =>
  Object.fromEntries(
    Object.entries(settings).map(([key, value]) => [key, key.endsWith('Amount') ? money(value) : value]),
  );
