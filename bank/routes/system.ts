import type { BankApp, Core } from '../core.ts';
import { answer, BankError, noContent } from '../core.ts';
import { bankSettings } from '../settings.ts';

const features = {
  mobileSignatureLogin: true,
  mobileSignatureSign: true,
  loginAuthenticatorQrCode: false,
  loginAuthenticatorNewCode: false,
  sseRews: false,
  loginMobileQrCode: true,
};

export function systemRoutes(app: BankApp, core: Core): void {
  app.get('/restapi/test/check-server', () => noContent());

  app.get('/restapi/system/mobile', () =>
    answer({
      apiVersion: '3.42.0',
      minAndroidVersion: '1.0.0',
      minIOSVersion: '1.0.0',
      minHuaweiVersion: '1.0.0',
    }),
  );

  app.get('/restapi/system/features', () => answer(features));

  app.get('/restapi/user/status', () => {
    const numberOfTry = core.state.data.failedAttempts;
    if (numberOfTry >= bankSettings.maxAttempts)
      throw new BankError(410, 'Dostęp do aplikacji został zablokowany. Skontaktuj się z bankiem.');
    return answer({ numberOfTry, maxNumberOfTry: bankSettings.maxAttempts, features });
  });
}
