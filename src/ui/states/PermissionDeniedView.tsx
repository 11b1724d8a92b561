import { appContext } from '../../core/appContext.ts';
import { appLogger } from '../../core/log.ts';
import { translate } from '../../core/translate.ts';
import { openAppSystemSettings } from '../../platform/appSettings.ts';
import { AppFilledButton } from '../buttons/AppFilledButton.tsx';
import { AppTextButton } from '../buttons/AppTextButton.tsx';
import { StateIllustrationView } from './StateIllustrationView.tsx';
import css from './PageActions.module.css';

interface PermissionDeniedViewProps {
  header?: string | null;
  body?: string | null;
  /** Asks for the permission once more; only Android lets an application do that. */
  onAction?: (() => void) | null;
}

/** Fills a page that the customer, or his phone, does not permit. */
export function PermissionDeniedView({ header, body, onAction }: PermissionDeniedViewProps) {
  const retry = appContext().deviceInfo?.system === 'Android' ? onAction : null;
  const settings = { label: translate('system_settings_button_label'), onPress: () => void openSettings() };
  return (
    <div className={css.page}>
      <StateIllustrationView
        picture="resources/images/no_permission.svg"
        header={header ?? translate('no_permission_header')}
        body={body ?? translate('no_permission_body')}
      />
      <div className={css.actions}>
        {retry && <AppFilledButton label={translate('retry_button_label')} onPress={retry} />}
        {retry ? <AppTextButton {...settings} size={14} /> : <AppFilledButton {...settings} />}
      </div>
    </div>
  );
}

async function openSettings(): Promise<void> {
  try {
    await openAppSystemSettings();
  } catch (error) {
    appLogger().warning('Unable to open the system settings.', error);
  }
}
