import { goHome } from '../core/navigation/navigation';
import type { QuickActionItem } from '../core/quickActionsBloc';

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
