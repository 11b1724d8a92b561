import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { openScreen } from '../../core/navigation/openScreen.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { type AclRights, hasAccess } from '../../core/rights/rights.ts';
import { type ActionItem, ActionList, type ProductAction } from '../actions/actionList.ts';
import { blikAction } from '../blik/blikAction.tsx';
import type { MenuEntry } from '../menus/menu.ts';
import { transfersMenu } from '../transfers/transfersMenu.tsx';
import { runAfterLogin } from './afterLogin.ts';

function menuEntry(key: string): MenuEntry {
  const entry = transfersMenu.flatMap(({ entries }) => entries).find((offered) => offered.key === key);
  if (!entry) throw new Error(`The menu of transfers has no ${key}.`);
  return entry;
}

/** Before a login, what the last session allowed. */
function currentRights(): Promise<AclRights> {
  const acl = blocProvider.get(AclService);
  return appContext().loggedIn ? acl.known() : acl.readCachedRights();
}

/** Leads, through the login where there is none, to what the menu of transfers has, too. */
function afterLogin(
  key: string,
  menuKey: string,
  other: Partial<Pick<MenuEntry, 'title' | 'isShown'>> = {},
): ProductAction<unknown> {
  const { title, icon, isShown, open } = { ...menuEntry(menuKey), ...other };
  return {
    key,
    group: 'Przelewy',
    title,
    icon,
    isAvailable: async () => (await isShown?.(await currentRights())) ?? true,
    run: () => runAfterLogin('transfers', open),
  };
}

/** The customer's own choice: on the login screen, and above his products in groups. */
export const authActions = new ActionList<ActionItem>(
  'AUTH',
  [
    {
      key: 'authLoginMobileQrCode',
      group: 'Tallo Web',
      title: 'Skanuj i zaloguj',
      icon: 'qrcode',
      isAvailable: async () => (await appContext().findLoginStatus()).features?.loginMobileQrCode === true,
      run: async () => {
        const { QrLoginScannerPage } = await import('../qr/QrLoginScannerPage.tsx');
        void pushScreen(<QrLoginScannerPage />, { fullScreenDialog: true });
      },
    },
    afterLogin('authPaymentInternal', 'transfer_poland'),
    blikAction(
      'authBlik',
      // Without a login only quick payments give a code.
      ({ enabled, enabledQuickPayment }) =>
        enabled === true && (enabledQuickPayment === true || appContext().loggedIn),
    ),
    afterLogin('authPaymentRecipient', 'transfer_recepient'),
    afterLogin('authPaymentOwn', 'transfer_self'),
    afterLogin('authPaymentUs', 'transfer_tax'),
    afterLogin('authPaymentMobile', 'transfer_mobile'),
    afterLogin('authPaymentExternal', 'transfer_external'),
    afterLogin('authPaymentPackageList', 'transfer_package_to_sign_list'),
    {
      key: 'authDepositList',
      group: 'Lokaty',
      title: 'Lista lokat',
      icon: 'list-details',
      isAvailable: async () => hasAccess(await currentRights(), 'deposits'),
      run: () =>
        runAfterLogin('transfers', () =>
          openScreen(import('../deposits/DepositListScreen.tsx'), 'DepositListScreen'),
        ),
    },
    afterLogin('authRecipientList', 'recepient_list', { title: 'Lista odbiorców' }),
    afterLogin('authPaymentStandingList', 'transfer_standing_order_list', { title: 'Lista zleceń stałych' }),
    afterLogin('authPaymentQr', 'transfer_photo', { isShown: (rights) => hasAccess(rights, 'ordersNormal') }),
  ],
  () => [
    'authLoginMobileQrCode',
    'authPaymentInternal',
    appContext().isDedicatedBankStoreBuild ? 'authBlik' : 'authPaymentRecipient',
  ],
);
