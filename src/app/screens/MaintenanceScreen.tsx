import { useBlocState, useOnState, useOwnBloc } from '../../core/bloc/hooks.ts';
import {
  MaintenanceBloc,
  MaintenanceCheckingState,
  MaintenanceOverState,
} from '../../core/start/maintenanceBloc.ts';
import { translate } from '../../core/translate.ts';
import { leaveMaintenance } from '../firstScreen.ts';
import { SystemScreen } from './SystemScreen.tsx';

export function MaintenanceScreen() {
  const maintenance = useOwnBloc(() => new MaintenanceBloc());
  const state = useBlocState(maintenance, 0);
  useOnState(maintenance, (next) => {
    if (next instanceof MaintenanceOverState) void leaveMaintenance();
  });
  return (
    <SystemScreen
      barTitle={translate('view_maintenance_app_bar_title')}
      picture="resources/images/maintenance.svg"
      title={translate('view_maintenance_title')}
      text={translate('view_maintenance_body')}
      button={translate('view_maintenance_retry_button_label')}
      onPress={() => void maintenance.checkMaintenance()}
      busy={state instanceof MaintenanceCheckingState}
    />
  );
}
