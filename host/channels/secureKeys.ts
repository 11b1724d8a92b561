import * as crypto from 'node:crypto';
import { promisify } from 'node:util';
import { type Channel, method } from '../channel.ts';
import type { KeptTexts } from '../keptTexts.ts';

const generateKeyPair = promisify(crypto.generateKeyPair);
const pbkdf2 = promisify(crypto.pbkdf2);

const passwordLetters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** The key store: private keys stay behind it, under the name that the application gave them. */
export function secureKeys(keys: KeptTexts): Channel {
  return {
    checkIfCertificateExists: method(
      { keyName: 'text' },
      async ({ keyName }) => (await keys.read(keyName)) !== null,
    ),
    generateRSAKeyPair: method({ keyName: 'text', keySize: 'count' }, async ({ keyName, keySize }) => {
      const pair = await generateKeyPair('rsa', { modulusLength: keySize });
      await keys.write(keyName, pair.privateKey.export({ type: 'pkcs8', format: 'pem' }).toString());
      return pair.publicKey.export({ type: 'spki', format: 'der' }).toString('base64');
    }),
    encryptDataWithRSAPublicKey: method(
      { keyName: 'text', dataToEncrypt: 'text' },
      async ({ keyName, dataToEncrypt }) => {
        const key = await keys.read(keyName);
        return key && orNull(() => crypto.publicEncrypt(oaep(key), utf8(dataToEncrypt)).toString('base64'));
      },
    ),
    decryptDataWithRSAPrivateKey: method(
      { keyName: 'text', dataToDecrypt: 'text' },
      async ({ keyName, dataToDecrypt }) => {
        const key = await keys.read(keyName);
        return key && orNull(() => crypto.privateDecrypt(oaep(key), base64(dataToDecrypt)).toString('utf8'));
      },
    ),
    generateSecurePassword: method({ passwordSize: 'count' }, ({ passwordSize }) =>
      Array.from({ length: passwordSize }, () => passwordLetters[crypto.randomInt(62)]).join(''),
    ),
    encryptDataWithAES: method(
      { dataToEncrypt: 'text', password: 'text', iterationsNumber: 'count' },
      ({ dataToEncrypt, password, iterationsNumber }) => encrypt(dataToEncrypt, password, iterationsNumber),
    ),
    decryptDataWithAES: method(
      { dataToDecrypt: 'text', password: 'text', iterationsNumber: 'count' },
      ({ dataToDecrypt, password, iterationsNumber }) => decrypt(dataToDecrypt, password, iterationsNumber),
    ),
  };
}

const utf8 = (text: string) => Buffer.from(text, 'utf8');
const base64 = (text: string) => Buffer.from(text, 'base64');
const oaep = (key: string) => ({ key, oaepHash: 'sha256', padding: crypto.constants.RSA_PKCS1_OAEP_PADDING });

/** Data too long for the key, damaged or of another key: the caller gets nothing, not a reason. */
function orNull<T>(work: () => T): T | null {
  try {
    return work();
  } catch {
    return null;
  }
}

// The form of a cipher text: version, salt, nonce, encrypted text, tag.
const version = 1;
const saltEnd = 1 + 16;
const nonceEnd = saltEnd + 12;
const tagLength = 16;

const deriveKey = (password: string, salt: Buffer, iterations: number) =>
  pbkdf2(password, salt, iterations, 32, 'sha256');

async function encrypt(text: string, password: string, iterations: number): Promise<string> {
  const salt = crypto.randomBytes(saltEnd - 1);
  const nonce = crypto.randomBytes(nonceEnd - saltEnd);
  const cipher = crypto.createCipheriv('aes-256-gcm', await deriveKey(password, salt, iterations), nonce);
  const encrypted = [cipher.update(text, 'utf8'), cipher.final()];
  return Buffer.concat([Buffer.of(version), salt, nonce, ...encrypted, cipher.getAuthTag()]).toString(
    'base64',
  );
}

async function decrypt(text: string, password: string, iterations: number): Promise<string | null> {
  const bytes = base64(text);
  if (bytes.length < nonceEnd + tagLength || bytes[0] !== version) return null;
  const key = await deriveKey(password, bytes.subarray(1, saltEnd), iterations);
  return orNull(() => {
    const nonce = bytes.subarray(saltEnd, nonceEnd);
    const decipher = crypto.createDecipheriv('aes-256-gcm', key, nonce, { authTagLength: tagLength });
    decipher.setAuthTag(bytes.subarray(-tagLength));
    const parts = [decipher.update(bytes.subarray(nonceEnd, -tagLength)), decipher.final()];
    return Buffer.concat(parts).toString('utf8');
  });
}
