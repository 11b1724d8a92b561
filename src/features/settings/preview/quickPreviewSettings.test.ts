import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { FastTime } from '../../../../test/fastTime.ts';
import { everyFault, failAt } from '../../../../test/faults.ts';
import { openCustomersWorld, type World } from '../../../../test/world.ts';
import { fetchQuickPreviewBalances } from '../../../api/quickPreview.ts';
import { appContext } from '../../../core/appContext.ts';
import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import { send } from '../../../core/rest/send.ts';
import { NotificationSettingsBloc } from '../../../core/settings/notificationSettings.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import { endSession } from '../../login/session.ts';
import { baseAmountField, QuickPreviewSettingsForm } from './quickPreviewSettingsForm.ts';

let world: World;
let form: QuickPreviewSettingsForm;

beforeAll(async () => {
  world = await openCustomersWorld();
  await accountBloc().latest();
});
afterAll(() => world.close());
beforeEach(async () => {
  form = new QuickPreviewSettingsForm(await section().value);
  world.bank.requests.length = 0;
});

const section = () => blocProvider.get(NotificationSettingsBloc);
const sent = () => world.bank.requests.map(({ path }) => path.replace(/\d+/g, 'n'));
const oneSave = ['settings/mobile', 'authorization/n/n/confirm'];

it.each([
  { balancePercent: true, balanceAmount: true, status: 1, type: 3 },
  { balancePercent: true, balanceAmount: false, status: 1, type: 2 },
  { balancePercent: false, balanceAmount: true, status: 1, type: 1 },
  { balancePercent: false, balanceAmount: false, status: 0, type: 2 },
])('tells the bank what to show: $balancePercent, $balanceAmount', async ({ status, type, ...shown }) => {
  await form.setValue({ ...shown, balanceMaxAmount: '5000', history: true }).save();
  const account = accountBloc().current[0]!.accountId;
  expect(world.bank.requests[0]!.body).toBe(
    JSON.stringify({
      settingArray: {
        notification_balance_status: status,
        notification_balance_type: type,
        notification_balance_max_value: 5000,
        notification_balance_account: account,
        notification_history_status: 1,
        notification_history_amount_type: 1,
        notification_history_account: account,
        notification_orders_status: 0,
        notification_orders_amount_type: 1,
        notification_orders_account: account,
      },
    }),
  );
  expect(sent()).toEqual(oneSave);
  expect(await section().value).toMatchObject({ enabled: true, historyEnabled: true, accountId: account });
});

it('of two quick changes the later one holds, at the bank and on the phone', async () => {
  world.bank.fail({ kind: 'late', delay: 200, path: 'settings/mobile' });
  const first = form.setValue({ history: true }).save();
  await form.setValue({ history: false }).save();
  await first;
  expect(sent()).toEqual([...oneSave, ...oneSave]);
  expect(await section().value).toMatchObject({ historyEnabled: false });
});

it.each(['settings/mobile', 'authorization/*/confirm'])(
  'neither the phone nor the switches keep what the bank refuses at %s',
  async (path) => {
    await form.setValue({ history: false }).save();
    world.bank.fail({ kind: 'error', status: 400, path });
    const before = form.value;
    const { accountId } = accountBloc().current[1]!;
    expect(await form.setValue({ accountId, balanceMaxAmount: '7000', history: true }).save()).toBe(false);
    expect(section().currentState).toMatchObject({ message: 'Nie udało się zapisać danych.' });
    expect(await section().value).toMatchObject({ historyEnabled: false });
    expect(form.value).toEqual(before);
  },
);

describe('what the customer hides', () => {
  const shown = { balancePercent: false, balanceAmount: true, history: true, orders: false };
  const hidden = { balanceAmountEnabled: false, historyEnabled: false, ordersEnabled: false };

  describe.each([
    ['a sum', { balanceAmount: false }],
    ['an account, by choosing another', { accountId: 20114702 }],
  ])('%s', (_, change) => {
    it.each(everyFault)('shows again only after a refusal: %s', async (name, fault) => {
      const { accountId } = accountBloc().current[0]!;
      await form.setValue({ accountId, ...shown }).save();
      const time = FastTime.untilTestEnds();
      failAt(world, fault, 'authorization/*/confirm');
      const isSaved = await time.until(form.setValue(change).save());
      const isShown = name === 'a refusal' || (isSaved && 'accountId' in change);
      expect(form.value.balanceAmount).toBe(isShown);
      expect(await new NotificationSettingsBloc().value).toMatchObject({ balanceAmountEnabled: isShown });

      await time.until(form.setValue({ balanceAmount: true }).save());
      const { data } = await time.until(send(fetchQuickPreviewBalances(appContext().currentAuthToken!)));
      expect(data!.balances![0]!.accountId, 'the account that he has chosen').toBe(form.value.accountId);
    });
  });

  const changes = [{ balanceAmount: false }, { history: false }, { orders: true }];
  it.each([
    ['logs out', changes, endSession, () => world.logIn()],
    ['has chosen another account and logs out', [{ accountId: 20114702 }], endSession, () => world.logIn()],
    ['changes his profile', changes, () => world.openProfile('company'), () => world.openProfile('personal')],
  ])(
    'is hidden from the tap on, and nothing more is sent once he %s',
    async (_, changes, leave, comeBack) => {
      await form.setValue(shown).save();
      world.bank.fail({ kind: 'late', delay: 300, path: 'settings/mobile' });
      world.bank.requests.length = 0;
      const saves = changes.map((change) => form.setValue(change).save());
      await expect.poll(() => new NotificationSettingsBloc().value).toMatchObject(hidden);
      await leave();
      expect(await Promise.all(saves)).toEqual(changes.map(() => false));
      expect(section().knownValue ?? (await section().value)).toMatchObject(hidden);
      expect(sent().filter((path) => path.startsWith('settings/mobile'))).toHaveLength(1);
      await comeBack();
      expect(await section().value).toMatchObject(hidden);
    },
  );
});

it.each(['', '999', '10000001', '12,5'])('a percentage of "%s" is none', async (amount) => {
  expect(await baseAmountField(amount).validate()).toBe(false);
});
