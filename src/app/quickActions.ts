import { appContext } from '../core/appContext.ts';
import { blocProvider } from '../core/bloc/blocProvider.ts';
import { goHome } from '../core/navigation/navigation.ts';
import type { QuickActionItem } from '../core/phone/quickActionsBloc.ts';
import { BlikSettingsBloc } from '../core/settings/blikSettings.ts';
import { blikTitle, openBlik } from '../features/blik/blikAction.tsx';
import { openPhotoTransfer } from '../features/qr/openPhotoTransfer.tsx';

/** The shortcuts on the application's icon, in the launcher's order. */
export const quickActions: readonly QuickActionItem[] = [
  {
    type: 'action_blik_outside',
    get title() {
      return blikTitle();
    },
    icon: 'icon_blik',
    isAvailable: async () => appContext().isDedicatedBankStoreBuild,
    run: openBlik,
  },
  {
    type: 'action_blik',
    title: 'BLIK',
    icon: 'icon_blik',
    isAvailable: async () => (await blocProvider.get(BlikSettingsBloc).known()).enabled === true,
    run: async () => {
      const { openBlikCode } = await import('../features/blik/openBlik.tsx');
      openBlikCode();
    },
  },
  {
    type: 'action_payment_internal',
    title: 'Nowy przelew',
    icon: 'icon_payment_internal',
    isAvailable: async () => true,
    run: async () => {
      goHome('transfers');
      const { openTransfer } = await import('../features/transfers/transferKinds.tsx');
      await openTransfer('domestic');
    },
  },
  {
    type: 'action_history',
    title: 'Historia',
    icon: 'icon_history',
    isAvailable: async () => true,
    run: () => goHome('history'),
  },
  {
    type: 'action_payment_qr',
    title: 'Fotoprzelew',
    icon: 'icon_payment_qr',
    isAvailable: async () => true,
    run: async () => {
      goHome('transfers');
      await openPhotoTransfer();
    },
  },
];
