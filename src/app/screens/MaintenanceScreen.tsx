import { useBlocState, useOnState, useOwnBloc } from '../../core/bloc/hooks.ts';
import {
  MaintenanceBloc,
  MaintenanceCheckingState,
  MaintenanceOverState,
} from '../../core/start/maintenanceBloc.ts';
import { translate } from '../../core/translate.ts';
import { AppTopBar } from '../../ui/bars/AppTopBar.tsx';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { ModalProgress } from '../../ui/states/ModalProgress.tsx';
import { leaveMaintenance } from '../handlers/maintenance.tsx';
import { SystemMessage } from './SystemMessage.tsx';

export function MaintenanceScreen() {
  const maintenance = useOwnBloc(() => new MaintenanceBloc());
  const state = useBlocState(maintenance, 0);
  useOnState(maintenance, (next) => {
    if (next instanceof MaintenanceOverState) void leaveMaintenance();
  });
  return (
    <>
      <AppTopBar title={translate('view_maintenance_app_bar_title')} leading={<span />} />
      <ModalProgress busy={state instanceof MaintenanceCheckingState}>
        <SystemMessage
          picture="resources/images/maintenance.svg"
          title={translate('view_maintenance_title')}
          text={translate('view_maintenance_body')}
        >
          <AppFilledButton
            label={translate('view_maintenance_retry_button_label')}
            onPress={() => void maintenance.checkMaintenance()}
          />
        </SystemMessage>
      </ModalProgress>
    </>
  );
}
