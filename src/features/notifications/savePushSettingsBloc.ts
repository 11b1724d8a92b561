import { HoldingBloc } from '../../core/bloc/blocBase.ts';
import { appLogger } from '../../core/log.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { type Confirm, LostAnswerError } from '../../core/settings/biometricSettings.ts';
import {
  SettingsLoadedState,
  SettingsSavedState,
  SettingsSaveFailedState,
  SettingsSavingState,
  type SettingsState,
} from '../../core/settings/settingsSection.ts';
import type { PushNotificationForm } from './pushNotificationForm.ts';
import type { SettingsPushNotificationBloc } from './pushSettingsBlocs.ts';

/** Has the bank keep what the customer has set and confirmed. */
export class SavePushSettingsBloc extends HoldingBloc<SettingsState> {
  constructor(private readonly settings: SettingsPushNotificationBloc) {
    super();
  }

  save(form: PushNotificationForm, confirm: Confirm): Promise<void> {
    return this.once('save', async () => {
      this.addState(new SettingsSavingState());
      try {
        const isSaved = await this.isSaved(form, confirm);
        this.addState(isSaved ? new SettingsSavedState(form) : new SettingsLoadedState(form));
      } catch (error) {
        appLogger().warning('Unable to save push notification settings.', error);
        this.addState(new SettingsSaveFailedState(form, this.errorMessage(error)));
      }
    });
  }

  private async isSaved(form: PushNotificationForm, confirm: Confirm): Promise<boolean> {
    const { data } = await send(form.request);
    if (!data?.authorization) throw new AnswerError('The answer holds no authorization.');
    try {
      return await confirm(data.authorization);
    } catch (error) {
      if (!(error instanceof LostAnswerError)) throw error;
      const holds = await this.holdsAtBank(form);
      if (holds === null) throw error;
      if (!holds) throw new Error('Bank nie zapisał zmiany. Spróbuj ponownie.');
      return true;
    }
  }

  /** After a lost answer; `null` when nobody can tell. */
  private async holdsAtBank(form: PushNotificationForm): Promise<boolean | null> {
    try {
      const kept = await this.settings.loadForm();
      kept.showAccount(form.shownAccount);
      const holds = kept.holdsSameAs(form);
      kept.dispose();
      return holds;
    } catch (error) {
      appLogger().warning('Unable to find out which notification settings hold.', error);
      return null;
    }
  }
}
