import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { everyFault, failAt } from '../../../../test/faults.ts';
import { openCustomersWorld, type World } from '../../../../test/world.ts';
import { fetchPublicKeyState } from '../../../api/device.ts';
import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import { send } from '../../../core/rest/send.ts';
import { BiometricOperationSettingsBloc } from '../../../core/settings/biometricSettings.ts';
import { SettingsSavedState } from '../../../core/settings/settingsSection.ts';
import { BiometricAuthPlugin } from '../../../platform/biometrics.ts';
import { confirmWithPin } from './confirmWithPin.ts';
import { PinChangeBloc, PinChangeDoneState } from './pinChangeBloc.ts';

let world: World;

beforeAll(async () => {
  world = await openCustomersWorld();
  world.phone.sensor.set('confirm');
});
afterAll(() => world.close());

const rightPin = () => world.bank.customer.pin;

/** What the switch shows, whether the phone has a key, and whether the bank accepts it. */
async function whoSaysOn(section: BiometricOperationSettingsBloc) {
  const { enabled, inDoubt } = await section.value;
  const { isNoContent } = await send(fetchPublicKeyState('transaction_auth'));
  const hasKey = await BiometricAuthPlugin.isKeyAvailable(section.keyName);
  if (inDoubt) expect(hasKey, 'the bank may accept it yet').toBe(true);
  return [enabled, inDoubt ? enabled : hasKey, !isNoContent];
}

describe.each(everyFault)('%s', (_, fault) => {
  it.each(['mobile-signature*', 'authorization/*/start', 'authorization/*/finish'])(
    'while calling %s: switch, phone and bank agree, and the next try succeeds',
    async (path) => {
      const section = blocProvider.get(BiometricOperationSettingsBloc);
      for (const wanted of [true, false]) {
        failAt(world, fault, path);
        await section.switchTo(wanted, confirmWithPin(rightPin()));
        const isDone = section.currentState instanceof SettingsSavedState;
        const isOn = isDone === wanted;
        expect(await whoSaysOn(section)).toEqual([isOn, isOn, isOn]);
        if (!isDone) await section.switchTo(wanted, confirmWithPin(rightPin()));
        expect(await whoSaysOn(section)).toEqual([wanted, wanted, wanted]);
      }
    },
  );

  it.each(['mobile-devices/pin', 'authorization/*/start', 'authorization/*/finish'])(
    'while calling %s: the customer knows his PIN',
    async (path) => {
      const change = new PinChangeBloc();
      const before = rightPin();
      const wanted = before === '135790' ? '246802' : '135790';
      failAt(world, fault, path);
      await change.changePin(before, wanted);
      const isDone = change.currentState instanceof PinChangeDoneState;
      expect(rightPin()).toBe(isDone ? wanted : before);
      if (!isDone) await change.changePin(before, wanted);
      expect(rightPin()).toBe(wanted);
    },
  );
});
