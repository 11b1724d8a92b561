import { appContext } from '../../core/appContext.ts';
import { pushScreen, replaceScreen } from '../../core/navigation/navigation.ts';
import { MaintenanceScreen } from '../screens/MaintenanceScreen.tsx';

/** Ends when the customer is back on his page, which he finds as he left it: only then does it tell what has failed. */
export async function showMaintenance(): Promise<void> {
  // A start that broke off is nothing to go back to.
  if (appContext().started) await pushScreen(<MaintenanceScreen />);
  else void replaceScreen(<MaintenanceScreen />);
}
