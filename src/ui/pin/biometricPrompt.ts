import { appLogger } from '../../core/log.ts';
import type { PageHandle } from '../../core/navigation/page.ts';
import { translate } from '../../core/translate.ts';
import {
  BiometricAuthPlugin,
  type BiometricAuthResult,
  type BiometricType,
} from '../../platform/biometrics.ts';
import { HostError } from '../../platform/host.ts';
import { type LifecycleState, onLifecycle } from '../../platform/lifecycle.ts';
import { notifyError } from '../notifications/notify.ts';

/** How a code may be replaced or followed by the phone's sensor. */
export interface PinBiometrics {
  /** Names the key pair that signs. */
  keyName: string | null;
  types: readonly (BiometricType | null)[] | null;
  /** What is to be signed, made from the typed codes where there are any; `null` ends the attempt. */
  dataToSign(code?: string, newCode?: string): Promise<string | null>;
  onResult(result: BiometricAuthResult, signed: string): void;
}

/** Milliseconds in which the panel comes to rest before the sensor's dialog covers it. */
const pause = 200;

/** Asks for a finger or a face, one at a time and only while the customer sees the application. */
export class BiometricPrompt {
  private running = false;
  private disposed = false;
  private state: LifecycleState = 'resumed';
  private timer?: ReturnType<typeof setTimeout>;
  private stopListening?: () => void;

  constructor(
    private readonly biometrics: () => PinBiometrics | undefined,
    /** Nothing was signed for the typed codes: they are to be typed anew. */
    private readonly onUnsigned: () => void = () => {},
    /** The page on which the sensor asks. */
    private readonly page: PageHandle | null = null,
  ) {}

  /** A newer start takes the place of one that waits. */
  start(...codes: string[]): void {
    this.cancel();
    this.stopListening ??= onLifecycle((state) => {
      this.state = state;
    });
    appLogger().info('AutomatedBiometrics start biometrics show up timer in 200 ms...');
    this.timer = setTimeout(() => void this.run(codes), pause);
  }

  cancel(): void {
    clearTimeout(this.timer);
  }

  async run(codes: string[] = []): Promise<void> {
    this.cancel();
    const biometrics = this.biometrics();
    if (!biometrics) return;
    if (this.running) {
      appLogger().warning('Trying to handle biometrics but it is already in progress. Returning.');
      return;
    }
    this.running = true;
    let outcome: [BiometricAuthResult, string] | null = null;
    try {
      outcome = await this.ask(biometrics, codes);
    } catch (error) {
      appLogger().severe('Unable to handle biometrics.', error);
      if (error instanceof HostError && !this.disposed)
        notifyError('Autoryzacja', 'Nie udało się użyć biometrii. Spróbuj ponownie.', { page: this.page });
    } finally {
      this.running = false;
    }
    // Who typed the PIN meanwhile is logged in already.
    if (this.disposed) return;
    if (codes.length > 0 && outcome?.[0].status !== 'success') this.onUnsigned();
    if (outcome) biometrics.onResult(...outcome);
  }

  dispose(): void {
    this.disposed = true;
    this.cancel();
    this.stopListening?.();
  }

  private async ask(
    { keyName, dataToSign }: PinBiometrics,
    codes: string[],
  ): Promise<[BiometricAuthResult, string] | null> {
    if (!keyName || !(await BiometricAuthPlugin.isKeyAvailable(keyName))) {
      notifyError(
        'Autoryzacja',
        'Wykryto zmianę w systemie uniemożliwiającą użycie biometrii. Możesz włączyć biometrię w ustawieniach aplikacji.',
        { page: this.page },
      );
      return null;
    }
    if (this.state !== 'resumed') {
      appLogger().warning('Not starting biometrics auth as the application is not in foreground.');
      return null;
    }
    const data = await dataToSign(...codes);
    if (!data) {
      appLogger().warning("Biometrics data to sign can't be null.");
      return null;
    }
    // A message has come over the page meanwhile.
    if (this.page?.isOnTop() === false) return null;
    const result = await askSensor(keyName, data);
    appLogger().info(`Biometric change: ${result.status}`);
    return [result, data];
  }
}

/** Signs the text once the customer has confirmed with his finger or face. */
export const askSensor = (keyName: string, dataToSign: string): Promise<BiometricAuthResult> =>
  BiometricAuthPlugin.authenticate(keyName, dataToSign, {
    dialogTitle: translate('biometry_dialogTitle'),
    localizedReason: translate('biometry_localizedReason'),
    fingerprintHint: translate('biometry_fingerprintHint'),
    fingerprintSuccess: translate('biometry_fingerprintSuccess'),
    fingerprintNotRecognized: translate('biometry_fingerprintNotRecognized'),
    cancelButton: translate('biometry_cancelButton'),
  });
