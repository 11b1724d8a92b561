import { expect } from 'vitest';
import type { Bank, Fault } from '../bank/index.ts';
import { blocProvider } from '../src/core/bloc/blocProvider.ts';
import { BiometricOperationSettingsBloc } from '../src/core/settings/biometricSettings.ts';
import {
  type SigningBloc,
  type SigningButton,
  SigningDoneState,
  type SigningFailedState,
} from '../src/features/signing/signingBloc.ts';
import { askSensor } from '../src/ui/pin/biometricPrompt.ts';
import type { World } from './world.ts';

/** What can go wrong with any call to the bank. */
export const everyFault: readonly [name: string, fault: Fault][] = [
  ['no connection', { kind: 'refuse' }],
  ['cut before the bank acts', { kind: 'cut-before' }],
  ['cut after the bank has acted', { kind: 'cut-after' }],
  ['half an answer', { kind: 'half' }],
  ['a late answer', { kind: 'late', delay: 100 }],
  ['maintenance', { kind: 'error', status: 503 }],
  ['an error of the bank', { kind: 'error', status: 500 }],
  ['a refusal', { kind: 'error', status: 400, message: 'Zajęte.' }],
  ['a page of a proxy', { kind: 'html' }],
];

/** A refusal in an answer that is no failure. */
export const refusedInSuccess: [name: string, fault: Fault] = [
  'the status false',
  { kind: 'answer', json: { status: false } },
];

/** Lets the next call to this path go wrong; "*" stands for any text in it. */
export function failAt({ bank, phoneAnswers }: World, fault: Fault, path: string): void {
  if (fault.kind !== 'refuse') {
    bank.fail({ ...fault, path });
    return;
  }
  // The bank refuses a connection before it knows what for, so this is ordered when the call begins.
  const wanted = new RegExp(`/${path.replaceAll('*', '.*')}$`);
  let isOrdered = false;
  phoneAnswers('send', ({ url }) => {
    if (!isOrdered && wanted.test(String(url))) {
      isOrdered = true;
      bank.fail({ ...fault });
    }
    return undefined;
  });
}

/** Every tap comes twice. */
export const twice = (tap: () => Promise<unknown>) => Promise.all([tap(), tap()]);

/** Signs with the PIN, and with the finger where the bank wants that, too. */
export async function prove(signing: SigningBloc, pin: string): Promise<void> {
  if (signing.currentState?.proof === 'P') return signing.authorize({ pin });
  const response = await signing.responseFromCode(pin);
  const { keyName } = blocProvider.get(BiometricOperationSettingsBloc);
  if (response !== null) await signing.authorize({ result: await askSensor(keyName, response) });
}

/**
 * Signs as a customer does who tries again after each failure, and checks that he reads nothing that is not true.
 * `hasMoved`: whether the bank has carried the operation out.
 */
export async function signWhateverFails(
  signing: SigningBloc,
  { button, bank, hasMoved }: { button: SigningButton; bank: Bank; hasMoved: () => boolean },
): Promise<void> {
  for (let tries = 0; ; tries++) {
    expect(tries).toBeLessThan(3);
    const { asked } = bank.carriedOut();
    if (!signing.currentState?.proof) await twice(() => signing.press(button));
    if (signing.currentState?.proof) await twice(() => prove(signing, bank.customer.pin));
    expect(bank.carriedOut().asked - asked, 'what the bank hears of each tap').toBeLessThanOrEqual(1);
    if (signing.currentState instanceof SigningDoneState) break;
    const { message } = signing.currentState as SigningFailedState;
    expect(message ?? signing.doubt, 'what the customer reads').toBeTruthy();
    if (hasMoved()) expect(signing.awaitsOutcome).toBe(true);
    expect(signing.doubt !== null, 'the doubt stays in sight').toBe(signing.awaitsOutcome);
  }
  signing.dispose();
}
