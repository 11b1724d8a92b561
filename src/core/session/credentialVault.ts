import { secureKeys } from '../../platform/secureKeys.ts';
import { appContext } from '../appContext.ts';
import { computeSha512Hex } from '../hash.ts';

async function open(login: string, secret: string, challenge: string): Promise<string | null> {
  const password = await computeSha512Hex(login + (await computeSha512Hex(secret)));
  return (await secureKeys.decryptDataWithAES(challenge, password)) || null;
}

export const CredentialVault = {
  /**
   * Opens a challenge that the bank locked with the customer's login and secret. With a wrong secret the
   * answer is one that the bank refuses, so that it counts the try.
   */
  async decryptWithCredentialHash(login: string, secret: string, challenge: string): Promise<string> {
    return (await open(login, secret, challenge)) ?? appContext().settings.credentialFallbackPassword;
  },

  /** Whether this is the secret that the bank knows. It hears nothing of the question. */
  async isSecretOf(login: string, secret: string, challenge: string): Promise<boolean> {
    return (await open(login, secret, challenge)) !== null;
  },
};
