import { createPublicKey, verify, webcrypto } from 'node:crypto';
import { mkdtempSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { openPhone, type Phone } from './phone.ts';

let folder: string;
let phone: Phone;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'phone-'));
  phone = openPhone({ folder, settings: { BANK_APP_NAME: 'Bank' } });
});
afterEach(async () => {
  await phone.close();
  rmSync(folder, { recursive: true, force: true });
});

async function restart() {
  await phone.close();
  phone = openPhone({ folder, settings: {} });
}

const call = (channel: string, method: string, args = {}) => phone.host().call(channel, method, args);
const preference = (method: string, key?: string, value?: string) =>
  call('preferences', method, { key, value });

describe('preferences', () => {
  test('outlive the phone, in the order in which they were written', async () => {
    const writes = ['1', '2', '3'].map((value) => preference('write', '__proto__', value));
    expect(await preference('read', '__proto__')).toBe('3');
    expect(await Promise.all(writes)).toEqual([true, true, true]);
    await preference('write', 'gone', 'x');
    await preference('remove', 'gone');
    await restart();
    expect([await preference('read', '__proto__'), await preference('read', 'gone')]).toEqual(['3', null]);
    expect(statSync(join(folder, 'preferences.json')).mode & 0o777).toBe(0o600);
  });

  test('keep their last state when a write was cut off', async () => {
    await preference('write', 'login', 'anna');
    await phone.close();
    writeFileSync(join(folder, 'preferences.json.new'), '{"login":"an');
    await restart();
    expect(await preference('read', 'login')).toBe('anna');
    await preference('write', 'login', 'ewa');
    await restart();
    expect(await preference('read', 'login')).toBe('ewa');
  });

  test.each(['', '{"login":"an', '[]', 'null', '{"login":5}'])(
    'start anew when the file holds %j, which is kept aside',
    async (content) => {
      const stderr = vi.spyOn(console, 'error').mockReturnValue();
      writeFileSync(join(folder, 'preferences.json'), content);
      await restart();
      expect(await preference('read', 'login')).toBeNull();
      expect(stderr).toHaveBeenCalledOnce();
      const aside = readdirSync(folder).find((name) => name.includes('damaged'));
      expect(readFileSync(join(folder, aside ?? ''), 'utf8')).toBe(content);
    },
  );

  test('a write that fails says so, without telling what was written', async () => {
    rmSync(folder, { recursive: true });
    const error = await preference('write', 'login', 'anna').catch((reason) => reason);
    expect(error).toMatchObject({ name: 'HostError', code: 'failed' });
    expect((error as Error).message).not.toMatch(/anna|login|phone-/);
    expect(await preference('read', 'login')).toBeNull();
  });
});

describe('the key store', () => {
  const keys = (method: string, args: object) => call('corvin.plugins/secure_keys_handler', method, args);
  const keyName = 'CryptoRsaKey.storageCert';

  test('opens after a restart what it closed before, and nothing without the key', async () => {
    const closeText = () => keys('encryptDataWithRSAPublicKey', { keyName, dataToEncrypt: 'hasło' });
    expect([await keys('checkIfCertificateExists', { keyName }), await closeText()]).toEqual([false, null]);
    await keys('generateRSAKeyPair', { keyName, keySize: 2048 });
    const closed = await closeText();
    await restart();
    const openText = () => keys('decryptDataWithRSAPrivateKey', { keyName, dataToDecrypt: closed });
    expect([await keys('checkIfCertificateExists', { keyName }), await openText()]).toEqual([true, 'hasło']);
    await keys('generateRSAKeyPair', { keyName, keySize: 2048 });
    expect(await openText()).toBeNull();
  });

  const password = 'a'.repeat(128);
  const open = (dataToDecrypt: unknown, more = {}) =>
    keys('decryptDataWithAES', { dataToDecrypt, password, iterationsNumber: 1000, ...more });

  test.each(['', 'zażółć 🐖'])(
    'AES opens %j only with its password, iterations and every byte',
    async (text) => {
      const args = { dataToEncrypt: text, password, iterationsNumber: 1000 };
      const closed = String(await keys('encryptDataWithAES', args));
      expect(await keys('encryptDataWithAES', args)).not.toBe(closed);
      expect(await open(closed)).toBe(text);
      const damaged = Buffer.from(closed, 'base64');
      damaged[20]! ^= 1;
      const refused = [
        open(closed, { password: 'b' }),
        open(closed, { iterationsNumber: 10_000 }),
        open(damaged.toString('base64')),
        open(closed.slice(0, 40)),
        open('?'),
      ];
      expect(await Promise.all(refused)).toEqual([null, null, null, null, null]);
    },
  );

  test('opens what a bank wrote in the agreed form', async () => {
    const { subtle } = webcrypto;
    const [salt, iv] = [Buffer.alloc(16, 7), Buffer.alloc(12, 9)];
    const base = await subtle.importKey('raw', Buffer.from(password), 'PBKDF2', false, ['deriveKey']);
    const derivation = { name: 'PBKDF2', hash: 'SHA-256', salt, iterations: 10_000 };
    const key = await subtle.deriveKey(derivation, base, { name: 'AES-GCM', length: 256 }, false, [
      'encrypt',
    ]);
    const encrypted = await subtle.encrypt({ name: 'AES-GCM', iv }, key, Buffer.from('wyzwanie'));
    const closed = Buffer.concat([Buffer.of(1), salt, iv, Buffer.from(encrypted)]).toString('base64');
    expect(await open(closed, { iterationsNumber: 10_000 })).toBe('wyzwanie');
  });
});

test('a biometric key signs for the right finger only, until it is deleted', async () => {
  const biometrics = (method: string, args: object) =>
    call('corvin.plugins/corvin_biometric_auth', method, { keyName: 'login', ...args });
  const texts = Object.fromEntries(
    ['dialogTitle', 'localizedReason', 'fingerprintHint', 'fingerprintSuccess', 'cancelButton'].map((key) => [
      key,
      '',
    ]),
  );
  const sign = () =>
    biometrics('authenticate', {
      dataToSign: 'ż',
      strong: true,
      fingerprintNotRecognized: 'Obcy palec',
      ...texts,
    });
  const options = { keySize: 256, authorizationRequired: true, invalidateIfNewFingerEnrolled: false };

  expect(await sign()).toMatchObject({ authorizationStatus: 'error' });
  const der = Buffer.from(String(await biometrics('generateECKeyPair', options)), 'base64');
  const asked = sign();
  await biometrics('isKeyAvailable', {});
  phone.finger('confirm');
  const signed = (await asked) as { authorizationStatus: string; payLoad: string };
  expect(signed.authorizationStatus).toBe('success');
  const publicKey = createPublicKey({ key: der, type: 'spki', format: 'der' });
  expect(verify('sha256', Buffer.from('ż'), publicKey, Buffer.from(signed.payLoad, 'base64'))).toBe(true);

  phone.finger('fail');
  expect(await sign()).toEqual({ authorizationStatus: 'error', payLoad: 'Obcy palec' });
  phone.finger('cancel');
  expect(await sign()).toEqual({ authorizationStatus: 'cancel', payLoad: '' });
  await biometrics('deleteECPrivateKey', {});
  phone.finger('confirm');
  expect(await sign()).toMatchObject({ authorizationStatus: 'error' });
});

test.each([
  ['potwierdzenie.pdf', 'potwierdzenie.pdf'],
  ['../../.profile', '_.._.profile'],
  ['a\\b\n\u0000c.pdf', 'a_b__c.pdf'],
  ['..', 'dokument'],
])('a document named %j is kept as %j', async (name, kept) => {
  await call('documents', 'open', { name, data: 'UERG' });
  expect(readFileSync(join(folder, 'documents', kept), 'utf8')).toBe('PDF');
  expect(phone.outside.opened).toEqual([join(folder, 'documents', kept)]);
});

test.each([
  ['nothing', 'read', {}, 'not-implemented'],
  ['preferences', 'toString', {}, 'not-implemented'],
  ['__proto__', 'toString', {}, 'not-implemented'],
  ['preferences', 'read', {}, 'invalid'],
  ['preferences', 'write', { key: 'a', value: 5 }, 'invalid'],
  ['quick-actions', 'setItems', { items: [null] }, 'invalid'],
])('%s %s with %j is refused as %s', async (channel, method, args, code) => {
  await expect(call(channel, method, args)).rejects.toMatchObject({ name: 'HostError', code });
});

test('questions take the first answer', async () => {
  const host = phone.host();
  expect(await phone.pressBack()).toBe(false);
  host.on('back', () => undefined);
  const leave = host.on('back', async () => true);
  host.on('back', () => false);
  expect(await phone.pressBack()).toBe(true);
  leave();
  expect(await phone.pressBack()).toBe(false);
});
