import { readDeviceInfo } from './device.ts';
import { host } from './host.ts';

const sensors = ['fingerprint', 'face', 'iris', 'face_id', 'touch_id', 'unknown'] as const;
export type BiometricType = (typeof sensors)[number];

const outcomes = ['success', 'error', 'cancel', 'newBiometricsItemEnrolled', 'unknown'] as const;
export type AuthorizationStatus = (typeof outcomes)[number];

export interface BiometricAuthResult {
  status: AuthorizationStatus;
  /** The signature after a success, else a text for the customer. */
  payload: string;
}

/** What the phone's own dialog says. */
export interface BiometricTexts {
  dialogTitle: string;
  localizedReason: string;
  fingerprintHint: string;
  fingerprintSuccess: string;
  fingerprintNotRecognized: string;
  cancelButton: string;
}

const call = (method: string, args = {}) => host().call('corvin.plugins/corvin_biometric_auth', method, args);

/** The phone keeps keys of its own under a reserved name, and on iOS the private part under a longer one. */
async function named(keyName: string): Promise<{ keyName: string }> {
  if (keyName === 'weakKeyAlias')
    throw new TypeError('keyName cannot be weakKeyAlias as it is forbidden, choose different name.');
  const { system } = await readDeviceInfo();
  return { keyName: system === 'iOS' ? `${keyName}.private` : keyName };
}

/** The phone's fingerprint or face sensor, and the keys that sign only after it has said yes. */
export const BiometricAuthPlugin = {
  isKeyAvailable: async (keyName: string) => (await call('isKeyAvailable', await named(keyName))) === true,

  /** Whether the key is gone. */
  deleteKey: async (keyName: string) => (await call('deleteECPrivateKey', await named(keyName))) === true,

  /** Answers the public key. */
  async generateKey(keyName: string): Promise<string> {
    const use = { keySize: 256, authorizationRequired: true, invalidateIfNewFingerEnrolled: false };
    return (await call('generateECKeyPair', { ...(await named(keyName)), ...use })) as string;
  },

  /** Shows the phone's dialog and signs the text once the customer has confirmed. */
  async authenticate(
    keyName: string,
    dataToSign: string,
    texts: BiometricTexts,
  ): Promise<BiometricAuthResult> {
    const args = { ...(await named(keyName)), dataToSign, ...texts, strong: true };
    const { authorizationStatus, payLoad } = (await call('authenticate', args)) as Record<string, string>;
    const status = outcomes.find((outcome) => outcome === authorizationStatus) ?? 'unknown';
    return { status, payload: payLoad ?? '' };
  },

  /** The sensors that the phone has and its owner has set up. */
  async biometricTypes(): Promise<BiometricType[]> {
    const names = ((await call('checkBiometryTypes')) ?? []) as string[];
    return names.filter((name): name is BiometricType => sensors.some((sensor) => sensor === name));
  },
};
