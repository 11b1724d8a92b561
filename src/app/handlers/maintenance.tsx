import { AuthBloc } from '../../blocs/login/authBloc';
import { appContext } from '../../core/accessors';
import { blocProvider } from '../../core/bloc/blocProvider';
import { appLogger } from '../../core/log';
import { replaceScreen } from '../../core/navigation/navigation';
import { openFirstScreen } from '../firstScreen';
import { MaintenanceScreen } from '../screens/MaintenanceScreen';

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
