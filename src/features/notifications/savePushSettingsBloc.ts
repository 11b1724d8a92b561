import { appContext } from '../../core/appContext.ts';
import { HoldingBloc } from '../../core/bloc/blocBase.ts';
import { appLogger } from '../../core/log.ts';
import { type Confirm, LostAnswerError } from '../../core/settings/change.ts';
import {
  SettingsInDoubtState,
  SettingsLoadedState,
  SettingsSavedState,
  SettingsSaveFailedState,
  SettingsSavingState,
  type SettingsState,
} from '../../core/settings/settingsSection.ts';
import type { PushNotificationForm } from './pushNotificationForm.ts';
import type { SettingsPushNotificationBloc } from './pushSettingsBlocs.ts';

/** What a form sets at the bank, for `useIsInDoubt`: each profile has its own. */
export const settingOf = ({ request }: PushNotificationForm): string =>
  `${appContext().user?.currentModulo} ${request.path}`;

/** Has the bank keep what the customer has set and confirmed. */
export class SavePushSettingsBloc extends HoldingBloc<SettingsState> {
  constructor(private readonly settings: SettingsPushNotificationBloc) {
    super();
  }

  save(form: PushNotificationForm, confirm: Confirm): Promise<void> {
    return this.once('save', async () => {
      this.addState(new SettingsSavingState());
      const { request, shownAccount, content } = form;
      const setting = settingOf(form);
      try {
        const isSaved = await confirm({
          of: setting,
          to: content,
          request: () => request,
          holds: async () =>
            setting === settingOf(form) && (await this.settings.contentAtBank(shownAccount)) === content,
          // Not over what he has changed since.
          onCarriedOut: () => {
            if (form.content === content) this.addState(new SettingsSavedState(form));
          },
        });
        this.addState(isSaved ? new SettingsSavedState(form) : new SettingsLoadedState(form));
      } catch (error) {
        appLogger().warning('Unable to save push notification settings.', error);
        if (error instanceof LostAnswerError) this.addState(new SettingsInDoubtState(form));
        else this.addState(new SettingsSaveFailedState(form, this.errorMessage(error)));
      }
    });
  }
}
