import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../../test/world.ts';
import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import { NotificationSettingsBloc } from '../../../core/settings/notificationSettings.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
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

it.each(['', '999', '10000001', '12,5'])('a percentage of "%s" is none', async (amount) => {
  expect(await baseAmountField(amount).validate()).toBe(false);
});
