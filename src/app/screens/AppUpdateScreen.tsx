import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { useBlocState } from '../../core/bloc/hooks.ts';
import { appLogger } from '../../core/log.ts';
import { AppUpdateChecking, AppUpdateService } from '../../core/start/appUpdateService.ts';
import { translate } from '../../core/translate.ts';
import { AppTopBar } from '../../ui/bars/AppTopBar.tsx';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { notifyError } from '../../ui/notifications/notify.ts';
import { ModalProgress } from '../../ui/states/ModalProgress.tsx';
import { SystemMessage } from './SystemMessage.tsx';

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
