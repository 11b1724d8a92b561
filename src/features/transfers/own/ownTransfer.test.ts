import { afterAll, beforeAll, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../../test/world.ts';
import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import { SettingsService } from '../../../core/session/settingsService.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import { ownTransfer } from './ownTransfer.tsx';

const [everyday, savings, bills, moreSavings] = [1, 2, 3, 4];

let world: World;
beforeAll(async () => {
  world = await openCustomersWorld();
  void blocProvider.get(SettingsService).load();
  const accounts = [everyday, savings, bills, moreSavings].map((accountId) => ({
    accountId,
    currencyId: 985,
    allowDomesticTransfer: true,
    isSavingAccount: accountId === savings || accountId === moreSavings,
  }));
  world.bank.fail({ kind: 'answer', path: 'accounts', json: { count: accounts.length, accounts } });
  await accountBloc().load();
});
afterAll(() => world.close());

it.each([
  ['keeps the target that is still offered', moreSavings, bills, moreSavings],
  ['takes another one for the target that becomes the source', bills, bills, everyday],
  ['takes another one where savings would go to savings', moreSavings, savings, everyday],
])('%s, when the source changes', async (_, target, source, expected) => {
  const { controls } = await ownTransfer.createForm();
  expect([controls.accountId.value, controls.recipientId.value]).toEqual([everyday, savings]);
  controls.recipientId.enter(target);
  controls.accountId.enter(source);
  expect(controls.recipientId.value).toBe(expected);
});
