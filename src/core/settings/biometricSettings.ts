import type { KeyPurpose } from '../../api/device.ts';
import { BiometricSettings } from '../../models/settings.ts';
import { BiometricAuthPlugin } from '../../platform/biometrics.ts';
import { SettingsSectionBloc, type SettingsType } from './settingsSection.ts';

/** Whether the customer uses his finger or face, and the key that then signs for him. */
export abstract class BiometricSettingsBloc extends SettingsSectionBloc<BiometricSettings> {
  protected constructor(
    type: SettingsType,
    readonly keyName: string,
    /** What the bank accepts the key for. */
    readonly purpose: KeyPurpose,
  ) {
    super(type, new BiometricSettings({ enabled: false }));
  }

  /** For a phone that is activated anew: the bank has forgotten its keys. */
  forget(): Promise<boolean> {
    return this.store(this.defaultValue);
  }

  protected override async read(key: string): Promise<BiometricSettings> {
    const { enabled } = await super.read(key);
    const biometricTypes = await BiometricAuthPlugin.biometricTypes();
    return new BiometricSettings({ enabled, keyName: this.keyName, biometricTypes });
  }
}

export class BiometricLoginSettingsBloc extends BiometricSettingsBloc {
  static readonly registeredName = 'blocs_settings.SettingsBiometricLoginBloc';

  constructor() {
    super('BIOMETRIC_LOGIN', 'biometric_login_ec_key', 'login');
  }
}

export class BiometricOperationSettingsBloc extends BiometricSettingsBloc {
  static readonly registeredName = 'blocs_settings.SettingsBiometricOperationBloc';

  constructor() {
    super('BIOMETRIC_OPERATION', 'biometric_operation_ec_key', 'transaction_auth');
  }
}
