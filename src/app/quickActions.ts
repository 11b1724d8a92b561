import { goHome } from '../core/navigation/navigation.ts';
import type { QuickActionItem } from '../core/phone/quickActionsBloc.ts';

/** The shortcuts on the application's icon, in the launcher's order. */
export const quickActions: readonly QuickActionItem[] = [
  {
    type: 'action_payment_internal',
    title: 'Nowy przelew',
    icon: 'icon_payment_internal',
    isAvailable: async () => true,
    run: async () => {
      goHome(2);
      const { transferForms } = await import('../features/transfers/transferForms.tsx');
      await transferForms.domestic();
    },
  },
  {
    type: 'action_history',
    title: 'Historia',
    icon: 'icon_history',
    isAvailable: async () => true,
    run: () => goHome(1),
  },
];
