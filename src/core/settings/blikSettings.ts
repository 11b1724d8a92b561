import { BlikSettings } from '../../models/settings.ts';
import { SettingsSectionBloc } from './settingsSection.ts';

/** Whether BLIK is switched on, and what fetches its codes: that is kept encrypted. */
export class BlikSettingsBloc extends SettingsSectionBloc<BlikSettings> {
  static readonly registeredName = 'blocs_settings.SettingsBlikBloc';

  constructor() {
    super('BLIK', new BlikSettings({ enabled: false, enabledQuickPayment: false }), true);
  }
}
