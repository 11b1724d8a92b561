import {
  createCipheriv,
  createHash,
  createPublicKey,
  pbkdf2Sync,
  randomBytes,
  verify as verifySignature,
} from 'node:crypto';
import { BankError } from './core.ts';
import { bankSettings } from './settings.ts';
import type { BankState } from './state.ts';

const blockedMessage = 'Dostęp do aplikacji został zablokowany. Skontaktuj się z bankiem.';

const sha512 = (text: string): string => createHash('sha512').update(text).digest('hex');

/** One byte 1, salt, nonce, cipher text and tag, as base64: only the right password opens it. */
function encryptText(text: string, password: string): string {
  const salt = randomBytes(16);
  const nonce = randomBytes(12);
  const key = pbkdf2Sync(password, salt, bankSettings.challengeIterations, 32, 'sha256');
  const cipher = createCipheriv('aes-256-gcm', key, nonce);
  const sealed = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]);
  return Buffer.concat([Buffer.from([1]), salt, nonce, sealed, cipher.getAuthTag()]).toString('base64');
}

/** Phones sign with ECDSA; their key stores write the signature in one of two forms. */
export function isSignature(publicKey: string, text: string, signature: string): boolean {
  const bytes = Buffer.from(signature, 'base64');
  const key = createPublicKey({ key: Buffer.from(publicKey, 'base64'), format: 'der', type: 'spki' });
  return (['der', 'ieee-p1363'] as const).some((dsaEncoding) =>
    verifySignature('sha256', Buffer.from(text), { key, dsaEncoding }, bytes),
  );
}

export interface Challenge {
  /** What the customer's PIN opens, and so the right response. */
  plain: string;
  sealed: string;
  until: number;
}

const challengeLifeMs = 3 * 60_000;

/** Asks for the PIN without ever seeing it, and counts the wrong answers. */
export class Credentials {
  constructor(private readonly state: BankState) {}

  get blocked(): boolean {
    return this.state.data.failedAttempts >= bankSettings.maxAttempts;
  }

  challenge(plain = randomBytes(48).toString('base64url'), until = Date.now() + challengeLifeMs): Challenge {
    const { login } = bankSettings.customer;
    const sealed = encryptText(plain, sha512(login + sha512(this.state.data.pin)));
    return { plain, sealed, until };
  }

  assertOpen(): void {
    if (this.blocked) throw new BankError(410, blockedMessage);
  }

  /** A wrong answer costs one of the customer's attempts; a right one gives them all back. */
  settle(right: boolean): void {
    const { data } = this.state;
    data.failedAttempts = right ? 0 : data.failedAttempts + 1;
    if (right) return;
    this.assertOpen();
    throw new BankError(400, 'Niepoprawny kod PIN.', 1101);
  }
}
