import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import {
  BiometricOperationSettingsBloc,
  type Confirm,
  LostAnswerError,
} from '../../../core/settings/biometricSettings.ts';
import { askSensor } from '../../../ui/pin/biometricPrompt.ts';
import { SigningBloc, SigningDoneState, SigningFailedState } from '../../signing/signingBloc.ts';

/** Signs with a PIN that is typed already, and with the sensor where the bank wants that, too. */
export const confirmWithPin =
  (pin: string): Confirm =>
  async (authorization, finish) => {
    const signing = new SigningBloc({ authorization, finish });
    await signing.press('signAndRealization');
    if (signing.currentState?.proof === 'P') await signing.authorize({ pin });
    if (signing.currentState?.proof === 'PO') await signWithSensor(signing, pin);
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
