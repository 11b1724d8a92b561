import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { appLogger } from '../../core/log.ts';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { outerNavigator } from '../../core/navigation/navigation.ts';
import { AppUpdateService } from '../../core/start/appUpdateService.ts';
import { translate } from '../../core/translate.ts';
import { dismissNotification, notifyError } from '../../ui/notifications/notify.ts';
import { SystemScreen } from './SystemScreen.tsx';

/** The bank no longer accepts this version, so there is no way past this screen. */
export function AppUpdateScreen() {
  useBackKey(() => true);
  return (
    <SystemScreen
      barTitle={translate('view_app_update_app_bar_title')}
      picture="resources/images/app_update.svg"
      title={translate('view_app_update_title')}
      text={translate('view_app_update_body')}
      button={translate('view_app_update_shop_button_label')}
      onPress={() => void openStore()}
    />
  );
}

async function openStore(): Promise<void> {
  // A message that lies over all screens does not show any more, and would hold back what is said here.
  outerNavigator.popUntil(() => false);
  dismissNotification();
  try {
    await blocProvider.get(AppUpdateService).openStore();
  } catch (error) {
    appLogger().severe('Error while openStore()', error);
    notifyError('Aktualizacja', 'Nie udało się otworzyć sklepu.');
  }
}
