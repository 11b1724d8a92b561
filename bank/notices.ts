import type { Core } from './core.ts';
import { accountPlans, plansOf } from './data/accounts.ts';
import type { Operation } from './data/books.ts';
import { timeNow, today, weekday } from './data/days.ts';
import { amountText } from './data/numbers.ts';
import { operationNote } from './data/papers.ts';
import { type StandingOrderPlan, standingOrderPlans } from './data/standingOrders.ts';
import type { World } from './data/world.ts';
import { type Delivery, NotificationSettings } from './notificationSettings.ts';
import type { PushNote } from './push.ts';

const hourMs = 60 * 60_000;

const thisHour = (): number => Number(timeNow().slice(0, 2));

/** Tells the customer's phone what he has asked the bank to tell. */
export class Notices {
  private timer: NodeJS.Timeout | undefined;

  constructor(private readonly core: Pick<Core, 'state' | 'worlds' | 'push'>) {
    for (const world of core.worlds.values())
      world.onPost = (operation) => this.tellOperation(world, operation);
    this.waitForHour();
  }

  /** Somebody has logged in to the web banking, or was turned away. */
  tellLogin(world: World, isDone: boolean): void {
    const settings = new NotificationSettings(world).of('notifications-login');
    if (!settings.loginType.includes(isDone ? 1 : 0)) return;
    const title = isDone ? 'Logowanie do Tallo Web' : 'Nieudana próba logowania do Tallo Web';
    this.tell(world, settings, { title, body: 'Jeśli to nie Ty, skontaktuj się z bankiem.' });
  }

  /** Carries a standing order out before its day. */
  payStandingOrder(name: string): boolean {
    const plan = standingOrderPlans.find((one) => one.name === name);
    if (!plan)
      throw new Error(`The standing orders are ${standingOrderPlans.map((one) => one.name).join(', ')}.`);
    const { account, other, amount, title } = plan;
    const world = this.core.worlds.get(account.owner.key)!;
    const isDone = amount <= world.balance(account);
    if (isDone) {
      world.post({ account, kind: 'standing', amount: -amount, other, title });
      world.touch('accounts', 'history');
    }
    this.tellStandingOrder(world, plan, isDone);
    return isDone;
  }

  /** The balances that the customer wants to hear at this hour. */
  tellBalances(hour = thisHour()): void {
    for (const world of this.core.worlds.values())
      for (const account of plansOf(world.profile)) {
        const settings = new NotificationSettings(world).ofAccount('notifications-balance', account);
        const balance = amountText(world.balance(account), account.currency);
        this.tell(world, settings, { title: 'Stan salda', body: `${account.name}: ${balance}` }, hour);
      }
  }

  close(): void {
    clearTimeout(this.timer);
  }

  private tellStandingOrder(world: World, { name, amount }: StandingOrderPlan, isDone: boolean): void {
    const settings = new NotificationSettings(world).of('notifications-standing-orders');
    if (!settings.status.includes(isDone ? 8 : 9)) return;
    const title = isDone ? 'Wykonaliśmy zlecenie stałe' : 'Nie wykonaliśmy zlecenia stałego';
    this.tell(world, settings, { title, body: `${name}, ${amountText(amount)}` });
  }

  private tellOperation(world: World, operation: Operation): void {
    const kind = 'notifications-operations';
    const settings = new NotificationSettings(world);
    const account = Object.values(accountPlans).find(({ accountId }) => accountId === operation.accountId);
    if (!account) return;
    const general = settings.of(kind);
    const own = settings.ofAccount(kind, account);
    // The bank calls what comes in "discretion" here, and "load" what goes out.
    const [isWanted, ownLeast, generalLeast] =
      operation.amount.value > 0
        ? [own.enableDiscretion, own.minimalDiscretionAmount, general.minimalDiscretionAmount]
        : [own.enableLoad, own.minimalLoadAmount, general.minimalLoadAmount];
    const least = ownLeast < 0 ? generalLeast : ownLeast;
    const left = [settings.left(), settings.left(account)].flatMap((limits) => Object.values(limits));
    if (!isWanted || Math.abs(operation.amount.value) < least || left.includes(0)) return;
    if (this.tell(world, general, operationNote(operation))) settings.countTold(account);
  }

  private tell(world: World, settings: Delivery, note: PushNote, hour = thisHour()): boolean {
    const { active, channel, mobileId, weekdays, hours } = settings;
    if (!active || channel !== 'mobile') return false;
    if (!weekdays.includes(weekday(today())) || !hours.includes(hour)) return false;
    const { devices } = this.core.state.data;
    this.core.push.send(
      world.profile.key,
      note,
      devices.filter((device) => mobileId === undefined || device.mobileId === mobileId),
    );
    return true;
  }

  /** Until a second after the next full hour: clocks and timers do not agree to the millisecond. */
  private waitForHour(): void {
    this.timer = setTimeout(
      () => {
        this.tellBalances();
        this.waitForHour();
      },
      hourMs - (Date.now() % hourMs) + 1000,
    ).unref();
  }
}
