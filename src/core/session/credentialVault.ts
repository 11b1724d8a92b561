import { secureKeys } from '../../platform/secureKeys.ts';
import { appContext } from '../appContext.ts';
import { computeSha512Hex } from '../hash.ts';

export const CredentialVault = {
  /**
   * Opens a challenge that the bank locked with the customer's login and secret. With a wrong secret the
   * answer is one that the bank refuses, so that it counts the try.
   */
  async decryptWithCredentialHash(login: string, secret: string, challenge: string): Promise<string> {
    const password = await computeSha512Hex(login + (await computeSha512Hex(secret)));
    const opened = await secureKeys.decryptDataWithAES(challenge, password);
    return opened || appContext().settings.credentialFallbackPassword;
  },
};
