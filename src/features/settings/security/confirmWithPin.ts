import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import { BiometricOperationSettingsBloc } from '../../../core/settings/biometricSettings.ts';
import type { Confirm } from '../../../core/settings/change.ts';
import { askSensor } from '../../../ui/pin/biometricPrompt.ts';
import { confirmChange } from '../../signing/pendingChange.ts';
import type { SigningBloc } from '../../signing/signingBloc.ts';

/**
 * Signs with a PIN that is typed already, and with the sensor where the bank wants that, too. `pinAlone` is for who
 * may have lost the sensor or its key: what the PIN opens is sent, whatever the bank asks for.
 */
export const confirmWithPin =
  (pin: string, { pinAlone = false } = {}): Confirm =>
  (change) =>
    confirmChange(change, async (signing) => {
      const needsSensor = signing.currentState?.proof === 'PO' && !pinAlone;
      await (needsSensor ? signWithSensor(signing, pin) : signing.authorize({ pin }));
    });

async function signWithSensor(signing: SigningBloc, pin: string): Promise<void> {
  const response = await signing.responseFromCode(pin);
  if (response === null) return;
  const { keyName } = blocProvider.get(BiometricOperationSettingsBloc);
  await signing.authorize({ result: await askSensor(keyName, response) });
}
