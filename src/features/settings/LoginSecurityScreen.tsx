import { useEffect, useState } from 'react';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { useOnReturn } from '../../core/navigation/page.ts';
import {
  BiometricLoginSettingsBloc,
  BiometricOperationSettingsBloc,
} from '../../core/settings/biometricSettings.ts';
import { AuthProfileSettingsBloc } from '../../core/settings/deviceSettings.ts';
import { useSettings } from '../../core/settings/useSettings.ts';
import { SettingsValue } from '../../models/settings.ts';
import type { FeatureFlagsModel } from '../../models/system.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { MenuRow } from '../../ui/rows/MenuRow.tsx';
import { SettingsSwitchRow } from './SettingsSwitchRow.tsx';
import { SystemFeaturesBuilder } from './SystemFeaturesBuilder.tsx';
import {
  BiometricLoginSettingsScreen,
  DisableBiometricOperationScreen,
  EnableBiometricOperationScreen,
} from './security/biometricScreens.tsx';
import { PinChangeScreen } from './security/PinChangeScreen.tsx';
import css from './LoginSecurityScreen.module.css';

/** How the customer proves himself, and what the login screen tells about him. */
export function LoginSecurityScreen() {
  const operation = blocProvider.get(BiometricOperationSettingsBloc);
  const profile = blocProvider.get(AuthProfileSettingsBloc);
  useEffect(() => void operation.compareWithBank(), [operation]);
  useOnReturn(() => void operation.compareWithBank());
  return (
    <ScreenFrame title="Logowanie i bezpieczeństwo" className={css.page}>
      <MenuRow
        className={css.pin}
        title="Zmiana kodu PIN"
        description="Ustaw nowy kod PIN dla logowania i autoryzacji"
        onPress={() => void pushScreen(<PinChangeScreen />)}
      />
      <SystemFeaturesBuilder>{(features) => <BiometricSwitches features={features} />}</SystemFeaturesBuilder>
      <SettingsSwitchRow
        title="Dane profilu na ekranie logowania"
        description="Podgląd nazwy klienta oraz awatara (umożliwia zmianę profilu)"
        section={profile}
        onChange={(enabled) => profile.save(new SettingsValue({ enabled }))}
      />
    </ScreenFrame>
  );
}

function BiometricSwitches({ features }: { features: FeatureFlagsModel | null }) {
  const login = blocProvider.get(BiometricLoginSettingsBloc);
  const operation = blocProvider.get(BiometricOperationSettingsBloc);
  const signsWithSensor = useSettings(operation)?.enabled === true;
  // What is not known yet keeps its place, so that nothing moves under a finger.
  const [keepsPlaces] = useState(features === null);
  const canLogIn = features?.mobileSignatureLogin === true;
  // Who has lost his sensor must be able to switch it off.
  const canSign = features?.mobileSignatureSign === true || signsWithSensor;
  return (
    <>
      {(canLogIn || keepsPlaces) && (
        <SettingsSwitchRow
          title="Logowanie biometrią"
          description="Loguj się do bankowości za pomocą danych biometrycznych."
          section={login}
          isDisabled={!canLogIn}
          onChange={(enable) => void pushScreen(<BiometricLoginSettingsScreen enable={enable} />)}
        />
      )}
      {(canSign || keepsPlaces) && (
        <SettingsSwitchRow
          title="Dwustopniowa autoryzacja"
          description="Potwierdzaj transakcje w dwóch krokach: kodem PIN oraz danymi biometrycznymi."
          section={operation}
          isDisabled={!canSign}
          onChange={(enable) =>
            void pushScreen(enable ? <EnableBiometricOperationScreen /> : <DisableBiometricOperationScreen />)
          }
        />
      )}
    </>
  );
}
