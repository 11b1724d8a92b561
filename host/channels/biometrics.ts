import * as crypto from 'node:crypto';
import { promisify } from 'node:util';
import { HostError } from '../../src/platform/host.ts';
import { type Channel, method } from '../channel.ts';
import type { KeptTexts } from '../keptTexts.ts';
import type { Sensor } from '../sensor.ts';
import type { Device } from './device.ts';

const generateKeyPair = promisify(crypto.generateKeyPair);

/** Keys that sign only after the sensor has said yes. */
export function biometrics(keys: KeptTexts, sensor: Sensor, { biometryTypes }: Device): Channel {
  return {
    checkBiometryTypes: method({}, () => biometryTypes),
    isKeyAvailable: method({ keyName: 'text' }, async ({ keyName }) => (await keys.read(keyName)) !== null),
    deleteECPrivateKey: method({ keyName: 'text' }, async ({ keyName }) => {
      await keys.remove(keyName);
      return true;
    }),
    generateECKeyPair: method(
      {
        keyName: 'text',
        keySize: 'count',
        authorizationRequired: 'flag',
        invalidateIfNewFingerEnrolled: 'flag',
      },
      async ({ keyName, keySize }) => {
        if (keySize !== 256) throw new HostError('invalid', 'Keys have 256 bits.');
        const pair = await generateKeyPair('ec', { namedCurve: 'P-256' });
        await keys.write(keyName, pair.privateKey.export({ type: 'pkcs8', format: 'pem' }).toString());
        return pair.publicKey.export({ type: 'spki', format: 'der' }).toString('base64');
      },
    ),
    authenticate: method(
      {
        keyName: 'text',
        dataToSign: 'text',
        dialogTitle: 'text',
        localizedReason: 'text',
        fingerprintHint: 'text',
        fingerprintSuccess: 'text',
        fingerprintNotRecognized: 'text',
        cancelButton: 'text',
        strong: 'flag',
      },
      async (args, call) => {
        const key = await keys.read(args.keyName);
        if (!key) return result('error', 'Na tym urządzeniu nie ma klucza biometrycznego.');
        const texts = {
          title: args.dialogTitle,
          reason: args.localizedReason,
          hint: args.fingerprintHint,
          cancelButton: args.cancelButton,
        };
        const finger = await sensor.ask(texts, call);
        if (finger === 'cancel') return result('cancel', '');
        if (finger === 'fail') return result('error', args.fingerprintNotRecognized);
        return result('success', crypto.sign('sha256', Buffer.from(args.dataToSign), key).toString('base64'));
      },
    ),
  };
}

const result = (authorizationStatus: 'success' | 'error' | 'cancel', payLoad: string) => ({
  authorizationStatus,
  payLoad,
});
