import {
  fetchPublicKeyState,
  type KeyPurpose,
  preparePublicKeyRemoval,
  registerPublicKey,
} from '../../api/device.ts';
import type { OperationAuthorization } from '../../api/signing.ts';
import { BiometricSettings } from '../../models/settings.ts';
import { BiometricAuthPlugin } from '../../platform/biometrics.ts';
import { HostError } from '../../platform/host.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { appLogger } from '../log.ts';
import { PermissionService } from '../phone/permissionService.ts';
import { AnswerError } from '../rest/answer.ts';
import { send } from '../rest/send.ts';
import {
  SettingsLoadedState,
  SettingsSaveFailedState,
  SettingsSavingState,
  SettingsSectionBloc,
  type SettingsType,
} from './settingsSection.ts';

/** The bank may have done what the customer confirmed: its answer got lost. */
export class LostAnswerError extends Error {
  constructor() {
    super('Nie wiemy, czy bank zapisał zmianę. Sprawdź to ustawienie, zanim spróbujesz ponownie.');
  }
}

/** Has a change confirmed. Answers false when the customer does not; fails when the bank refuses. */
export type Confirm = (
  authorization: OperationAuthorization,
  /** Ends it, where the bank's answer holds more than its verdict. */
  finish?: (response: string | null) => Promise<unknown>,
) => Promise<boolean>;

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

  /** While it is on, phone and bank have the two halves of a key. */
  switchTo(enabled: boolean, confirm: Confirm): Promise<void> {
    return this.once('switchTo', async () => {
      const before = await this.value;
      this.addState(new SettingsSavingState());
      try {
        const isDone = await (enabled ? this.enable(confirm) : this.disable(confirm));
        if (isDone) await this.keep(enabled);
        else this.addState(new SettingsLoadedState(before));
      } catch (error) {
        appLogger().warning(`Unable to ${enabled ? 'enable' : 'disable'} biometric.`, error);
        if (error instanceof HostError && error.code === 'denied') {
          this.addState(new SettingsLoadedState(before));
          blocProvider.get(PermissionService).reportMissingFaceId();
          return;
        }
        const failure = `Nie udało się ${enabled ? 'włączyć' : 'wyłączyć'} danych biometrycznych.`;
        this.addState(new SettingsSaveFailedState(before, this.errorMessage(error, failure)));
      }
    });
  }

  /** Whether the bank accepts what the key signs; `null` when nobody can tell. */
  protected abstract isOnAtBank(): Promise<boolean | null>;

  protected async keep(enabled: boolean): Promise<void> {
    const { biometricTypes } = await this.value;
    await this.store(new BiometricSettings({ enabled, keyName: this.keyName, biometricTypes }));
  }

  protected async deleteKey(): Promise<void> {
    const { keyName } = this;
    if (
      (await BiometricAuthPlugin.isKeyAvailable(keyName)) &&
      !(await BiometricAuthPlugin.deleteKey(keyName))
    )
      throw new HostError('failed', 'The phone did not delete the key.');
  }

  protected override async read(key: string): Promise<BiometricSettings> {
    const { enabled } = await super.read(key);
    const biometricTypes = await BiometricAuthPlugin.biometricTypes();
    return new BiometricSettings({ enabled, keyName: this.keyName, biometricTypes });
  }

  private async enable(confirm: Confirm): Promise<boolean> {
    const publicKey = await BiometricAuthPlugin.generateKey(this.keyName);
    let keepsKey = false;
    try {
      const { data } = await send(registerPublicKey(this.purpose, publicKey));
      keepsKey = await this.isConfirmed(data?.authorization, confirm, true);
      return keepsKey;
    } catch (error) {
      keepsKey = error instanceof LostAnswerError;
      throw error;
    } finally {
      if (!keepsKey) await this.deleteKey();
    }
  }

  private async disable(confirm: Confirm): Promise<boolean> {
    const { data } = await send(preparePublicKeyRemoval(this.purpose));
    const isConfirmed = await this.isConfirmed(data?.authorization, confirm, false);
    if (isConfirmed) await this.deleteKey();
    return isConfirmed;
  }

  private async isConfirmed(
    authorization: OperationAuthorization | null | undefined,
    confirm: Confirm,
    enabled: boolean,
  ): Promise<boolean> {
    if (!authorization) throw new AnswerError('The answer holds no authorization.');
    try {
      return await confirm(authorization);
    } catch (error) {
      const isOn = error instanceof LostAnswerError ? await this.isOnAtBank() : null;
      if (isOn === null) throw error;
      if (isOn !== enabled) throw new Error('Bank nie zapisał zmiany. Spróbuj ponownie.');
      return true;
    }
  }
}

export class BiometricLoginSettingsBloc extends BiometricSettingsBloc {
  static readonly registeredName = 'blocs_settings.SettingsBiometricLoginBloc';

  constructor() {
    super('BIOMETRIC_LOGIN', 'biometric_login_ec_key', 'login');
  }

  /** The bank does not tell. Without the phone's half of the key it is off, whatever the bank has kept. */
  protected async isOnAtBank(): Promise<boolean> {
    return false;
  }
}

export class BiometricOperationSettingsBloc extends BiometricSettingsBloc {
  static readonly registeredName = 'blocs_settings.SettingsBiometricOperationBloc';

  constructor() {
    super('BIOMETRIC_OPERATION', 'biometric_operation_ec_key', 'transaction_auth');
  }

  /** The bank decides how operations are signed, so its word counts: an answer to a change may have got lost. */
  async compareWithBank(): Promise<void> {
    const { enabled } = await this.value;
    const known = this.currentState;
    const isOn = await this.isOnAtBank();
    // What was changed meanwhile is newer.
    if (isOn === null || isOn === enabled || this.currentState !== known) return;
    if (!isOn) await this.deleteKey();
    await this.keep(isOn);
  }

  protected async isOnAtBank(): Promise<boolean | null> {
    try {
      return !(await send(fetchPublicKeyState(this.purpose))).isNoContent;
    } catch (error) {
      appLogger().warning('Unable to ask the bank for the state of the key.', error);
      return null;
    }
  }
}
