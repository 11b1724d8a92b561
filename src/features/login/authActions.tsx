import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { type ActionItem, ActionList, type ProductAction } from '../actions/actionList.ts';
import { blikAction } from '../blik/blikAction.tsx';
import { transfersMenu } from '../transfers/transfersMenu.tsx';
import { runAfterLogin } from './afterLogin.ts';

const menuEntries = transfersMenu.flatMap(({ entries }) => entries);

/** Leads through the login to what the menu of transfers has, too; offered as the last session allowed it. */
function afterLogin(key: string, menuKey: string, title?: string): ProductAction<unknown> {
  const entry = menuEntries.find((offered) => offered.key === menuKey)!;
  return {
    key,
    group: 'Przelewy',
    title: title ?? entry.title,
    icon: entry.icon,
    isAvailable: async () =>
      (await entry.isShown?.(await blocProvider.get(AclService).readCachedRights())) ?? true,
    run: () => runAfterLogin(entry.open),
  };
}

async function openDeposits(): Promise<void> {
  const { DepositListScreen } = await import('../deposits/DepositListScreen.tsx');
  void pushScreen(<DepositListScreen />);
}

/** What the login screen offers: at once where it needs no session, the rest after the login. */
export const authActions = new ActionList<ActionItem>(
  'AUTH',
  [
    {
      key: 'authLoginMobileQrCode',
      group: 'Tallo Web',
      title: 'Skanuj i zaloguj',
      icon: 'qrcode',
      isAvailable: () => appContext().loginStatus?.features?.loginMobileQrCode === true,
      run: async () => {
        const { QrLoginScannerPage } = await import('../qr/QrLoginScannerPage.tsx');
        void pushScreen(<QrLoginScannerPage />, { fullScreenDialog: true });
      },
    },
    afterLogin('authPaymentInternal', 'transfer_poland'),
    blikAction(
      'authBlik',
      ({ enabled, enabledQuickPayment }) => enabled === true && enabledQuickPayment === true,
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
      isAvailable: () => blocProvider.get(AclService).hasAccessCached('deposits'),
      run: () => runAfterLogin(openDeposits),
    },
    afterLogin('authRecipientList', 'recepient_list', 'Lista odbiorców'),
    afterLogin('authPaymentStandingList', 'transfer_standing_order_list', 'Lista zleceń stałych'),
    afterLogin('authPaymentQr', 'transfer_photo'),
  ],
  () => ['authBlik', 'authLoginMobileQrCode', 'authPaymentInternal', 'authPaymentRecipient'],
);
