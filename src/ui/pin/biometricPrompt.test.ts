/*
 * Runs `BiometricPrompt` against a simulated phone that holds a key and a finger that confirms.
 * Two shared spies mark how far an attempt came: `asked` records the text that reaches the sensor,
 * `onResult` what is handed back to the prompt's owner. The tests then disturb an attempt at
 * different moments, before the sensor, while it asks or after it, and check which spy was still
 * reached.
 */
import { createElement } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openWorld, type World } from '../../../test/world.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { screenNavigator } from '../../core/navigation/navigation.ts';
import { pageHandle } from '../../core/navigation/page.ts';
import { BiometricAuthPlugin } from '../../platform/biometrics.ts';
import { HostError } from '../../platform/host.ts';
import { AppNotificationService } from '../notifications/appNotificationService.ts';
import { BiometricPrompt } from './biometricPrompt.ts';

let world: World;
let prompt: BiometricPrompt;
const asked = vi.fn();
const onResult = vi.fn();

beforeEach(async () => {
  world = await openWorld();
  await BiometricAuthPlugin.generateKey('key');
  world.phone.finger('confirm');
  // Later tests put their own answer in place of this one, so `asked` counts only while this one
  // stands.
  world.phoneAnswers('authenticate', ({ dataToSign }) => asked(dataToSign));
  prompt = new BiometricPrompt(() => ({
    keyName: 'key',
    types: ['fingerprint'],
    // The text carries the code, so that a test can tell which run reached the sensor.
    dataToSign: async (code) => `signed for ${code}`,
    onResult,
  }));
});

afterEach(async () => {
  prompt.dispose();
  // The spies outlive a test; their calls would otherwise count in the next one.
  vi.clearAllMocks();
  await world.close();
});

test('two quick taps ask for one finger', async () => {
  // The first `run` sets `running` before it first awaits, so the second finds it set and returns:
  // only '1' is signed.
  await Promise.all([prompt.run(['1']), prompt.run(['2'])]);
  expect(asked.mock.calls).toEqual([['signed for 1']]);
  expect(onResult).toHaveBeenCalledOnce();
  expect(onResult).toHaveBeenCalledWith(expect.objectContaining({ status: 'success' }), 'signed for 1');

  await prompt.run(['2']);
  expect(onResult).toHaveBeenCalledTimes(2);
});

test('a customer who has left the application is not asked', async () => {
  // Only `start` listens to the lifecycle; without it the prompt would go on believing in
  // 'resumed'. The `run` below clears the waiting timer, so nothing asks a second time.
  prompt.start();
  world.phone.lifecycle('paused');
  await prompt.run();
  expect(asked).not.toHaveBeenCalled();

  world.phone.lifecycle('resumed');
  await prompt.run();
  expect(asked).toHaveBeenCalledOnce();
});

test('a customer who sees another page by then is not asked, and types his PIN anew', async () => {
  const typeAnew = vi.fn();
  void screenNavigator.push(createElement('p'));
  const page = pageHandle(screenNavigator, screenNavigator.top!);
  // The other page comes while the data is being made, after the checks of key and lifecycle, so
  // only the look at `isOnTop` afterwards can stop the attempt.
  const dataToSign = async () => {
    void screenNavigator.push(createElement('p'));
    return 'challenge';
  };
  const biometrics = { keyName: 'key', types: [], dataToSign, onResult };
  const covered = new BiometricPrompt(() => biometrics, typeAnew, page);
  await covered.run(['123456']);
  expect(asked).not.toHaveBeenCalled();
  expect(typeAnew).toHaveBeenCalledOnce();
  covered.dispose();
});

test('a key that the phone has lost ends the attempt, and the next one starts', async () => {
  // The attempt ends with a message and no outcome, so the one call of `onResult` below belongs to
  // the second run.
  await BiometricAuthPlugin.deleteKey('key');
  await prompt.run();
  expect(asked).not.toHaveBeenCalled();
  await BiometricAuthPlugin.generateKey('key');
  await prompt.run();
  expect(onResult).toHaveBeenCalledOnce();
});

test('a customer whose phone cannot ask for his finger reads so', async () => {
  const tell = vi.spyOn(blocProvider.get(AppNotificationService), 'show').mockReturnValue();
  // Only a `HostError` brings up the message; other errors are just logged.
  world.phoneAnswers('authenticate', () => Promise.reject(new HostError('failed', 'The sensor is busy.')));
  await prompt.run();
  expect(tell).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ text: 'Nie udało się użyć biometrii. Spróbuj ponownie.' }),
  );
});

test('a finger that signs nothing for a typed PIN has it typed anew', async () => {
  const typeAnew = vi.fn();
  const biometrics = { keyName: 'key', types: [], dataToSign: async () => 'challenge', onResult };
  const afterPin = new BiometricPrompt(() => biometrics, typeAnew);
  await afterPin.run(['123456']);
  expect(typeAnew).not.toHaveBeenCalled();
  world.phoneAnswers('authenticate', () => ({ authorizationStatus: 'cancel', payLoad: '' }));
  await afterPin.run(['123456']);
  expect(typeAnew).toHaveBeenCalledOnce();
  afterPin.dispose();
});

test('an answer that comes after the customer has gone on does nothing', async () => {
  // The prompt is disposed while the sensor's answer is on its way, so even a success is dropped.
  world.phoneAnswers('authenticate', () => {
    prompt.dispose();
    return { authorizationStatus: 'success', payLoad: 'signature' };
  });
  await prompt.run();
  expect(onResult).not.toHaveBeenCalled();
});
