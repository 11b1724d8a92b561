import { host } from './host.ts';

/** The one key pair: it locks the password of the encrypted storage. */
const keyName = 'CryptoRsaKey.storageCert';

function call<T>(method: string, args: Record<string, unknown>): Promise<T> {
  for (const [name, value] of Object.entries(args)) {
    if (value == null) throw new TypeError(`Must not be null: ${name}`);
  }
  return host().call('corvin.plugins/secure_keys_handler', method, args) as Promise<T>;
}

type Given<T> = T | null | undefined;

/** The phone's key store. A `null` answer means that it could not do what was asked. */
export const secureKeys = {
  checkIfCertificateExists: async () => call<boolean>('checkIfCertificateExists', { keyName }),

  generateRSAKeyPair: async () => call<string | null>('generateRSAKeyPair', { keyName, keySize: 2048 }),

  encryptDataWithRSAPublicKey: async (dataToEncrypt: Given<string>) =>
    call<string | null>('encryptDataWithRSAPublicKey', { keyName, dataToEncrypt }),

  decryptDataWithRSAPrivateKey: async (dataToDecrypt: Given<string>) =>
    call<string | null>('decryptDataWithRSAPrivateKey', { keyName, dataToDecrypt }),

  /** Whether the phone opens what another key has locked: then one that fails is lost for good. */
  async opensOthers(): Promise<boolean> {
    const other = { keyName: 'CryptoRsaKey.other' };
    await call('generateRSAKeyPair', { ...other, keySize: 2048 });
    const dataToDecrypt = await call('encryptDataWithRSAPublicKey', { ...other, dataToEncrypt: 'open' });
    return (await call('decryptDataWithRSAPrivateKey', { ...other, dataToDecrypt })) === 'open';
  },

  generateSecurePassword: async () => call<string | null>('generateSecurePassword', { passwordSize: 24 }),

  encryptDataWithAES: async (dataToEncrypt: Given<string>, password: Given<string>) =>
    call<string | null>('encryptDataWithAES', { dataToEncrypt, password, iterationsNumber: 1000 }),

  /** A bank encrypts with 10000 iterations, this phone with 1000. */
  decryptDataWithAES: async (
    dataToDecrypt: Given<string>,
    password: Given<string>,
    iterationsNumber: Given<number> = 10_000,
  ) => call<string | null>('decryptDataWithAES', { dataToDecrypt, password, iterationsNumber }),
};
