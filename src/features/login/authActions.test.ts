import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { offered } from '../../../test/offered.ts';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { BlikSettingsBloc } from '../../core/settings/blikSettings.ts';
import { BlikSettings } from '../../models/settings.ts';
import { authActions } from './authActions.tsx';

let world: World;

beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());

const offeredKeys = async () =>
  offered(await authActions.offersFor({ mobileActions: null })).map(({ key }) => key.replace('auth', ''));

it.each([
  [
    'all that he may',
    { ordersNormal: 5, templates: 1 },
    ['PaymentInternal', 'PaymentRecipient', 'RecipientList', 'PaymentQr'],
  ],
  ['no transfer by code to who may order none', { deposits: 1 }, ['DepositList']],
])('offers the customer %s, in the session and before the next one', async (_, rights, keys) => {
  world.bankAnswers('acl', rights);
  await blocProvider.get(AclService).load();
  appContext().loggedIn = true;
  const all = ['LoginMobileQrCode', ...keys];
  expect(await offeredKeys()).toEqual(all);
  appContext().loggedIn = false;
  await expect.poll(offeredKeys).toEqual(all);
});

it('offers a BLIK code in the session, and before it only with quick payments', async () => {
  const settings = blocProvider.get(BlikSettingsBloc);
  for (const [enabledQuickPayment, loggedIn, isOffered] of [
    [false, true, true],
    [false, false, false],
    [true, false, true],
  ]) {
    const value = Promise.resolve(new BlikSettings({ enabled: true, enabledQuickPayment }));
    vi.spyOn(settings, 'value', 'get').mockReturnValue(value);
    appContext().loggedIn = loggedIn!;
    expect((await offeredKeys()).includes('Blik')).toBe(isOffered);
  }
});

it('begins with three shortcuts, in the build of one bank with BLIK', () => {
  const both = ['authLoginMobileQrCode', 'authPaymentInternal'];
  expect(authActions.defaultShortcuts!()).toEqual([...both, 'authPaymentRecipient']);
  const { settings } = appContext();
  settings.dedicatedBankApplicationId = settings.BANK_APP_PACKAGE_NAME;
  expect(authActions.defaultShortcuts!()).toEqual([...both, 'authBlik']);
});
