import {
  fetchPublicKeyState,
  type KeyPurpose,
  preparePublicKeyRemoval,
  registerPublicKey,
} from '../../api/device.ts';
import { BiometricSettings } from '../../models/settings.ts';
import { BiometricAuthPlugin } from '../../platform/biometrics.ts';
import { HostError } from '../../platform/host.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { Deadline } from '../deadline.ts';
import { appLogger } from '../log.ts';
import { PermissionService } from '../phone/permissionService.ts';
import { send } from '../rest/send.ts';
import { workTime } from '../session/doubts.ts';
import { appStorage } from '../storage.ts';
import { type Change, type Confirm, LostAnswerError } from './change.ts';
import { ConfirmedSettingsBloc } from './confirmedSettings.ts';
import type { SettingsType } from './settingsSection.ts';

/** Whether the customer uses his finger or face, and the key that then signs for him. */
export abstract class BiometricSettingsBloc extends ConfirmedSettingsBloc<BiometricSettings> {
  protected constructor(
    type: SettingsType,
    readonly keyName: string,
    /** What the bank accepts the key for. */
    readonly purpose: KeyPurpose,
  ) {
    super(type, new BiometricSettings({ enabled: false }));
  }

  /** For a phone that is activated anew: the bank has forgotten its keys. */
  async forget(): Promise<void> {
    await appStorage.remove(this.keyName);
    await this.store(this.defaultValue);
  }

  /** While it is on, phone and bank have the two halves of a key. */
  switchTo(enabled: boolean, confirm: Confirm): Promise<void> {
    const run = async (before: BiometricSettings) => {
      try {
        if (!(await this.confirmSwitch(enabled, before, confirm))) return false;
      } catch (error) {
        if (!(error instanceof HostError && error.code === 'denied')) throw error;
        blocProvider.get(PermissionService).reportMissingFaceId();
        return false;
      }
      if (!enabled) await this.deleteKey();
      await this.keep(enabled);
      return true;
    };
    return this.change({
      run,
      doubtOf: (before) => this.doubtOf(before, enabled),
      failure: `Nie udało się ${enabled ? 'włączyć' : 'wyłączyć'} danych biometrycznych.`,
      task: `${enabled ? 'enable' : 'disable'} biometric`,
    });
  }

  /** What holds as long as nobody knows whether the bank has switched it so. */
  protected doubtOf(before: BiometricSettings, _enabled: boolean): BiometricSettings {
    return new BiometricSettings({ ...before, inDoubt: true });
  }

  protected changeTo(enabled: boolean): Change {
    const request = async () =>
      enabled
        ? registerPublicKey(this.purpose, await this.publicKey())
        : preparePublicKeyRemoval(this.purpose);
    return { of: this.keyName, to: String(enabled), request };
  }

  protected async keep(enabled: boolean): Promise<void> {
    const { biometricTypes } = await this.value;
    await this.store(new BiometricSettings({ enabled, keyName: this.keyName, biometricTypes }));
  }

  protected override async read(key: string): Promise<BiometricSettings> {
    const { enabled, inDoubt } = await super.read(key);
    const biometricTypes = await BiometricAuthPlugin.biometricTypes();
    return new BiometricSettings({ enabled, keyName: this.keyName, biometricTypes, inDoubt });
  }

  /**
   * Whether the customer has confirmed it. The phone deletes its half of the key only where the bank cannot hold the
   * other one: else the customer could sign nothing.
   */
  protected async confirmSwitch(
    enabled: boolean,
    before: BiometricSettings,
    confirm: Confirm,
  ): Promise<boolean> {
    let keepsKey = before.enabled === true || before.inDoubt === true;
    try {
      const isDone = await confirm(this.changeTo(enabled));
      keepsKey ||= isDone;
      return isDone;
    } catch (error) {
      keepsKey ||= error instanceof LostAnswerError;
      throw error;
    } finally {
      if (!keepsKey) await this.deleteKey();
    }
  }

  /** All tries share one key: whichever of them the bank carries out last, it fits. */
  private async publicKey(): Promise<string> {
    const { keyName } = this;
    const kept = await appStorage.read(keyName, 'text');
    if (kept && (await BiometricAuthPlugin.isKeyAvailable(keyName))) return kept;
    const made = await BiometricAuthPlugin.generateKey(keyName);
    await appStorage.write(keyName, made);
    return made;
  }

  private async deleteKey(): Promise<void> {
    const { keyName } = this;
    if (
      (await BiometricAuthPlugin.isKeyAvailable(keyName)) &&
      !(await BiometricAuthPlugin.deleteKey(keyName))
    )
      throw new HostError('failed', 'The phone did not delete the key.');
  }
}

export class BiometricLoginSettingsBloc extends BiometricSettingsBloc {
  static readonly registeredName = 'blocs_settings.SettingsBiometricLoginBloc';

  constructor() {
    super('BIOMETRIC_LOGIN', 'biometric_login_ec_key', 'login');
  }

  /**
   * Also true when the answer to switching off got lost: the phone then deletes its half of the key, and the half that
   * the bank may have opens nothing alone.
   */
  protected override async confirmSwitch(
    enabled: boolean,
    before: BiometricSettings,
    confirm: Confirm,
  ): Promise<boolean> {
    try {
      return await super.confirmSwitch(enabled, before, confirm);
    } catch (error) {
      if (!enabled && error instanceof LostAnswerError) return true;
      throw error;
    }
  }

  /** In doubt the login asks for the PIN: a finger that the bank does not accept would cost the customer a try. */
  protected override doubtOf(before: BiometricSettings, enabled: boolean): BiometricSettings {
    return new BiometricSettings({ ...before, enabled: false, inDoubt: enabled });
  }
}

export class BiometricOperationSettingsBloc extends BiometricSettingsBloc {
  static readonly registeredName = 'blocs_settings.SettingsBiometricOperationBloc';
  /** What the customer wanted last, and until when the bank may be at work on it. */
  private latest: { enabled: boolean; deadline: Deadline } | null = null;

  constructor() {
    super('BIOMETRIC_OPERATION', 'biometric_operation_ec_key', 'transaction_auth');
  }

  override async switchTo(enabled: boolean, confirm: Confirm): Promise<void> {
    await super.switchTo(enabled, confirm);
    this.latest = { enabled, deadline: new Deadline(workTime) };
  }

  /** The bank decides how operations are signed, so its word counts, unless it may be about to change it. */
  async compareWithBank(): Promise<void> {
    const { enabled, inDoubt } = await this.value;
    const known = this.currentState;
    const isOn = await this.isOnAtBank().catch((error) => {
      appLogger().warning('Unable to ask the bank for the state of the key.', error);
      return null;
    });
    // What was changed meanwhile is newer.
    if (isOn === null || (isOn === enabled && !inDoubt) || this.currentState !== known) return;
    const { latest } = this;
    const mayChange = latest && isOn !== latest.enabled && latest.deadline.timeLeft > 0;
    if (!mayChange) await this.keep(isOn);
  }

  protected override changeTo(enabled: boolean): Change {
    return {
      ...super.changeTo(enabled),
      holds: async () => (await this.isOnAtBank()) === enabled,
      onCarriedOut: () => void blocProvider.get(BiometricOperationSettingsBloc).compareWithBank(),
    };
  }

  private async isOnAtBank(): Promise<boolean> {
    return !(await send(fetchPublicKeyState(this.purpose))).isNoContent;
  }
}
