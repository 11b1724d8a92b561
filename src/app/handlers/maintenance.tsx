import { appLogger } from '../../core/log.ts';
import { replaceScreen } from '../../core/navigation/navigation.ts';
import { MaintenanceScreen } from '../screens/MaintenanceScreen.tsx';

export function showMaintenance(): void {
  try {
    void replaceScreen(<MaintenanceScreen />);
  } catch (error) {
    appLogger().severe('Unable to present maintenance screen.', error);
  }
}
