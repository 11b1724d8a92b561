import { NotificationSettings } from '../../models/settings.ts';
import { SettingsSectionBloc } from './settingsSection.ts';

/** What the quick preview before the login shows. */
export class NotificationSettingsBloc extends SettingsSectionBloc<NotificationSettings> {
  static readonly registeredName = 'blocs_settings.SettingsNotificationBloc';

  constructor() {
    const off = { enabled: false, historyEnabled: false, ordersEnabled: false };
    const balance = { balancePercentEnabled: false, balanceAmountEnabled: false, balanceMaxAmount: 10_000 };
    super('NOTIFICATION', new NotificationSettings({ ...off, ...balance, accountId: 0 }));
  }
}
