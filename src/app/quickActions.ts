import { goHome } from '../core/navigation/navigation.ts';
import type { QuickActionItem } from '../core/phone/quickActionsBloc.ts';

/** The shortcuts on the application's icon, in the launcher's order. */
export const quickActions: readonly QuickActionItem[] = [
  {
    type: 'action_history',
    title: 'Historia',
    icon: 'icon_history',
    isAvailable: async () => true,
    run: () => goHome(1),
  },
];
