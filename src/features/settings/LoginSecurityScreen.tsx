import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { AuthProfileSettingsBloc } from '../../core/settings/deviceSettings.ts';
import { SettingsValue } from '../../models/settings.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import css from './LoginSecurityScreen.module.css';
import { SettingsSwitchRow } from './SettingsSwitchRow.tsx';

/** How the customer proves himself, and what the login screen tells about him. */
export function LoginSecurityScreen() {
  const profile = blocProvider.get(AuthProfileSettingsBloc);
  return (
    <ScreenFrame title="Logowanie i bezpieczeństwo" className={css.page}>
      <SettingsSwitchRow
        title="Dane profilu na ekranie logowania"
        description="Podgląd nazwy klienta oraz awatara (umożliwia zmianę profilu)"
        section={profile}
        onChange={(enabled) => profile.save(new SettingsValue({ enabled }))}
      />
    </ScreenFrame>
  );
}
