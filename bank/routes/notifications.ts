import type { BankApp, BankContext, Body, Core } from '../core.ts';
import { answer, bodyOf, worldOf } from '../core.ts';
import { plansOf } from '../data/accounts.ts';
import { money } from '../json.ts';

const authorizationType = 16;

const everyDay = [1, 2, 3, 4, 5, 6, 7];
const dayHours = Array.from({ length: 14 }, (_, index) => index + 8);

/** What the bank tells the phone of: logins, standing orders, operations and balances. */
export function notificationRoutes(app: BankApp, core: Core): void {
  const keptOf = (c: BankContext, name: string): Record<string, unknown> => {
    const { notifications } = worldOf(core, c).kept;
    notifications[name] ??= {};
    return notifications[name];
  };
  /** The customer's phones; the application looks for its own among them. */
  const mobileIds = () =>
    Object.fromEntries(core.state.data.devices.map(({ mobileId, name }) => [mobileId, name]));
  const channel = (c: BankContext) => ({
    active: false,
    channel: 'mobile',
    mobileId: c.var.caller.device.mobileId,
    weekdays: everyDay,
    hours: dayHours,
  });

  const save = (path: string, change: (kept: Record<string, unknown>, body: Body) => void): void => {
    app.on(['POST', 'PUT'], `/restapi/${path}`, (c) => {
      const body = bodyOf(c);
      const kept = keptOf(c, path);
      const { profile } = c.var.caller;
      const authorization = core.authorizations.open({
        type: authorizationType,
        profile,
        action: 'notifications',
        buttons: ['signAndRealization'],
        perform: () => {
          change(kept, body);
          core.state.record({ profile, kind: path, action: 'signed', subject: 0, data: body });
          return undefined;
        },
      });
      return answer({ authorization });
    });
  };
  const saveWhole = (kept: Record<string, unknown>, body: Body): void => {
    Object.assign(kept, body);
  };
  const saveAccounts = (kept: Record<string, unknown>, { accounts, ...general }: Body): void => {
    Object.assign(kept, general);
    const entries = Array.isArray(accounts) ? accounts : [];
    for (const entry of entries) kept[`account ${entry.accountId}`] = entry;
  };

  const outcomes = {
    'notifications-login': ['loginType', [1, 0]],
    'notifications-standing-orders': ['status', [8, 9]],
  };
  for (const [path, [key, all]] of Object.entries(outcomes)) {
    app.get(`/restapi/${path}`, (c) =>
      answer({ config: { ...channel(c), [String(key)]: all, ...keptOf(c, path) }, mobileIds: mobileIds() }),
    );
    save(path, saveWhole);
  }

  const accountEntries = (c: BankContext, path: string, entry: object): object[] =>
    plansOf(worldOf(core, c).profile).map(({ accountId }) => {
      const kept = withAmounts(keptOf(c, path)[`account ${accountId}`]);
      return { accountId, ...entry, ...kept, mobileActions: 'edit' };
    });

  const general = (kept: Record<string, unknown>): object =>
    withAmounts(Object.fromEntries(Object.entries(kept).filter(([key]) => !key.startsWith('account '))));

  app.get('/restapi/notifications-operations', (c) => {
    const path = 'notifications-operations';
    const entry = {
      enableDiscretion: false,
      enableLoad: false,
      minimalDiscretionAmount: money(-1),
      minimalLoadAmount: money(-1),
      limit: -1,
      limitLeft: -1,
      dailyLimit: -1,
      dailyLimitLeft: -1,
    };
    return answer({
      accounts: accountEntries(c, path, entry),
      mobileIds: mobileIds(),
      enabled: true,
      ...channel(c),
      minimalDiscretionAmount: money(10),
      minimalLoadAmount: money(10),
      limit: 500,
      limitLeft: 482,
      dailyLimit: 50,
      dailyLimitLeft: 49,
      ...general(keptOf(c, path)),
    });
  });
  save('notifications-operations', saveAccounts);

  app.get('/restapi/notifications-balance', (c) =>
    answer({ accounts: accountEntries(c, 'notifications-balance', channel(c)), mobileIds: mobileIds() }),
  );
  save('notifications-balance', saveAccounts);
}

/** Amounts come back from a request as plain numbers. */
function withAmounts(kept: unknown): object {
  const entries = Object.entries((kept as Record<string, unknown> | undefined) ?? {});
  return Object.fromEntries(
    entries.map(([key, value]) => [
      key,
      key.endsWith('Amount') && typeof value === 'number' ? money(value) : value,
    ]),
  );
}
