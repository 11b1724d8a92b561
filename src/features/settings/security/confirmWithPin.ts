import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import {
  BiometricOperationSettingsBloc,
  type Confirm,
  LostAnswerError,
} from '../../../core/settings/biometricSettings.ts';
import { askSensor } from '../../../ui/pin/biometricPrompt.ts';
import { SigningBloc, SigningDoneState, SigningFailedState } from '../../signing/signingBloc.ts';

/**
 * Signs with a PIN that is typed already, and with the sensor where the bank wants that, too. `pinAlone` is for who
 * may have lost the sensor or its key: what the PIN opens is sent, whatever the bank asks for.
 */
export const confirmWithPin =
  (pin: string, { pinAlone = false } = {}): Confirm =>
  async (authorization, finish) => {
    const signing = new SigningBloc({ authorization, finish });
    await signing.press('signAndRealization');
    const proof = signing.currentState?.proof;
    if (proof === 'P' || (proof && pinAlone)) await signing.authorize({ pin });
    else if (proof) await signWithSensor(signing, pin);
    const outcome = signing.currentState;
    signing.dispose();
    if (signing.isUncertain) throw new LostAnswerError();
    if (outcome instanceof SigningFailedState) throw outcome.error;
    return outcome instanceof SigningDoneState;
  };

async function signWithSensor(signing: SigningBloc, pin: string): Promise<void> {
  const response = await signing.responseFromCode(pin);
  if (response === null) return;
  const { keyName } = blocProvider.get(BiometricOperationSettingsBloc);
  await signing.authorize({ result: await askSensor(keyName, response) });
}
