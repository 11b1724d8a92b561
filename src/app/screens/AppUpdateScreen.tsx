import { AppUpdateChecking, AppUpdateService } from '../../core/appUpdateService';
import { blocProvider } from '../../core/bloc/blocProvider';
import { useBlocState } from '../../core/bloc/hooks';
import { appLogger } from '../../core/log';
import { translate } from '../../core/translate';
import { AppTopBar } from '../../ui/bars/AppTopBar';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton';
import { notifyError } from '../../ui/notifications/notify';
import { ModalProgress } from '../../ui/states/ModalProgress';
import { SystemMessage } from './SystemMessage';

export function AppUpdateScreen() {
  const service = blocProvider.get(AppUpdateService);
  const state = useBlocState(service, 0);
  return (
    <>
      <AppTopBar title={translate('view_app_update_app_bar_title')} leading={<span />} />
      <ModalProgress busy={state instanceof AppUpdateChecking}>
        <SystemMessage
          picture="resources/images/app_update.svg"
          title={translate('view_app_update_title')}
          text={translate('view_app_update_body')}
        >
          <AppFilledButton
            label={translate('view_app_update_shop_button_label')}
            onPress={() => void openStore()}
          />
        </SystemMessage>
      </ModalProgress>
    </>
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
