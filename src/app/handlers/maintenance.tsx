import { AuthBloc } from '../../blocs/login/authBloc.ts';
import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { appLogger } from '../../core/log.ts';
import { replaceScreen } from '../../core/navigation/navigation.ts';
import { openFirstScreen } from '../firstScreen.ts';
import { MaintenanceScreen } from '../screens/MaintenanceScreen.tsx';

export function showMaintenance(): void {
  try {
    void replaceScreen(<MaintenanceScreen />);
  } catch (error) {
    appLogger().severe('Unable to present maintenance screen.', error);
  }
}

/** The bank is back. A session from before the break would be in the next login's way. */
export async function leaveMaintenance(): Promise<void> {
  if (appContext().loggedIn) await blocProvider.get(AuthBloc).logout();
  openFirstScreen();
}
