import type { Page } from '@playwright/test';
import { BankClient } from '../bank/client.ts';
import type { Bank } from '../bank/index.ts';
import type { Phone } from '../host/phone.ts';

/** Puts the phone into the state in which the customer logs in with his finger, from its next start on. */
export async function switchOnBiometricLogin(bank: Bank, phone: Phone): Promise<void> {
  const host = phone.host();
  const { id } = (await host.call('device', 'info')) as { id: string };
  const publicKey = await host.call('corvin.plugins/corvin_biometric_auth', 'generateECKeyPair', {
    keyName: 'biometric_login_ec_key',
    keySize: 256,
    authorizationRequired: true,
    invalidateIfNewFingerEnrolled: false,
  });
  // The bank takes a new key only from a customer who signs it with his PIN.
  const client = new BankClient(bank, id);
  await client.activate(bank.issueActivationCode());
  await client.logIn();
  const { json } = await client.post('mobile-signature', { purpose: 'login', publicKey });
  const authorization = `authorization/${json.authorization.type}/${json.authorization.id}`;
  const started = await client.post(`${authorization}/start`, { button: 'signAndRealization' });
  const response = client.answerTo(started.json.challenge);
  const finished = await client.post(`${authorization}/finish`, { response });
  if (!finished.json?.status) throw new Error('The bank did not take the key.');
  await client.post('auth/logout');
  await host.call('preferences', 'write', {
    key: 'default_settings_BIOMETRIC_LOGIN',
    value: JSON.stringify({ enabled: true }),
  });
}

/** Answers the fingerprint sensor, which asks in a window of its own once `ask` has been done. */
export async function useSensor(page: Page, ask: () => Promise<void>, answer: string): Promise<void> {
  const [sensor] = await Promise.all([page.waitForEvent('popup'), ask()]);
  await sensor.getByRole('button', { name: answer, exact: true }).click();
}
