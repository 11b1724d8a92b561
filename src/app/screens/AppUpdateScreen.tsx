import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { useBlocState } from '../../core/bloc/hooks.ts';
import { appLogger } from '../../core/log.ts';
import { AppUpdateChecking, AppUpdateService } from '../../core/start/appUpdateService.ts';
import { translate } from '../../core/translate.ts';
import { notifyError } from '../../ui/notifications/notify.ts';
import { SystemScreen } from './SystemScreen.tsx';

export function AppUpdateScreen() {
  const service = blocProvider.get(AppUpdateService);
  const state = useBlocState(service, 0);
  return (
    <SystemScreen
      barTitle={translate('view_app_update_app_bar_title')}
      picture="resources/images/app_update.svg"
      title={translate('view_app_update_title')}
      text={translate('view_app_update_body')}
      button={translate('view_app_update_shop_button_label')}
      onPress={() => void openStore()}
      busy={state instanceof AppUpdateChecking}
    />
  );
}

async function openStore(): Promise<void> {
  try {
    await blocProvider.get(AppUpdateService).openStore();
  } catch (error) {
    appLogger().severe('Error while openStore()', error);
    notifyError('Aktualizacja', 'Nie udało się otworzyć sklepu.');
  }
}
