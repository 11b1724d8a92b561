import { afterEach, beforeEach, expect, it } from 'vitest';
import { openWorld, type World } from '../../../test/world.ts';
import { appBloc } from '../../core/appBloc.ts';
import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { BiometricLoginSettingsBloc } from '../../core/settings/biometricSettings.ts';
import { appStorage } from '../../core/storage.ts';
import { TranslateBloc } from '../../core/translateBloc.ts';
import { BiometricSettings } from '../../models/settings.ts';
import {
  ActivationBloc,
  ActivationCodeErrorState,
  ActivationDoneState,
  ActivationErrorState,
  ActivationUnavailableState,
  ActivationUnsupportedCodeState,
} from './activationBloc.ts';

let world: World;
let activation: ActivationBloc;

async function startApplication(): Promise<void> {
  appContext().forgetCustomer();
  await appBloc().start({ retries: 0 });
  activation = new ActivationBloc();
}

beforeEach(async () => {
  world = await openWorld();
  await blocProvider.get(TranslateBloc).load('pl');
  await startApplication();
});
afterEach(() => world.close());

const paths = () => world.bank.requests.map(({ path }) => path);
const message = () => (activation.currentState as ActivationErrorState).message;

it('finds a phone again that the bank activated just before the application ended', async () => {
  const { activationCode, pin } = world.bank.customer;
  await appStorage.write('settings_BIOMETRIC_LOGIN', new BiometricSettings({ enabled: true }));
  activation.setCode(activationCode);
  world.bank.fail({ kind: 'cut-after', path: 'mobile-devices/register/response' });
  await activation.activate(pin);

  await startApplication();
  expect(appContext().activated).toBe(false);
  activation.setCode(activationCode);
  await activation.activate('000000');
  expect(message()).toBe('Niepoprawny kod PIN.');
  await activation.activate(pin);
  expect(activation.currentState).toBeInstanceOf(ActivationDoneState);
  expect(paths().filter((path) => path === 'mobile-devices/register/response')).toHaveLength(1);

  await startApplication();
  expect(appContext()).toMatchObject({ activated: true, bank: { name: 'Bank Lipowy' } });
  expect(appContext().firstAuthToken).toBeTruthy();
  expect(await blocProvider.get(BiometricLoginSettingsBloc).value).toMatchObject({ enabled: false });
});

it('sends nothing more when it is started twice', async () => {
  const { activationCode, pin } = world.bank.customer;
  activation.setCode(activationCode);
  await Promise.all([activation.activate(pin), activation.activate(pin)]);
  expect(activation.currentState).toBeInstanceOf(ActivationDoneState);
  expect(paths().filter((path) => path.startsWith('mobile-'))).toEqual([
    'mobile-banks/47',
    'mobile-devices/register/challenge',
    'mobile-devices/register/response',
  ]);
});

it('does not use up the code on a phone that cannot keep the activation', async () => {
  const { activationCode, pin } = world.bank.customer;
  world.phoneAnswers('write', () => false);
  activation.setCode(activationCode);
  await activation.activate(pin);
  expect(activation.currentState).toBeInstanceOf(ActivationErrorState);
  expect(paths()).not.toContain('mobile-devices/register');
});

it('asks no bank that is not the right one', async () => {
  activation.setCode('1234567890');
  await activation.activate('246813');
  expect(activation.currentState).toBeInstanceOf(ActivationUnsupportedCodeState);
  expect(paths()).toEqual([]);

  world.bankAnswers('mobile-banks/47', { bankAccessTalloPocket: false });
  activation.setCode(world.bank.customer.activationCode);
  await activation.activate('246813');
  expect(activation.currentState).toBeInstanceOf(ActivationUnavailableState);
  expect(paths()).toEqual([]);
});

it('takes ten digits and nothing else', () => {
  for (const code of ['-123456789', '47123456789', '471234567', '']) {
    activation.setCode(code);
    expect(activation.currentState, code).toBeInstanceOf(ActivationCodeErrorState);
    expect(message()).toBe('Niepoprawny kod autoryzacyjny.');
  }
});
