import type { BankApp, Core } from '../core.ts';
import { answer, BankError } from '../core.ts';
import { bankSettings } from '../settings.ts';

/** The maker's central service: how to reach the bank that an activation code names. */
export function configurationRoutes(app: BankApp, core: Core): void {
  app.get('/mobile-banks/:identifier', (c) => {
    if (c.req.param('identifier') !== bankSettings.identifier)
      throw new BankError(404, 'Nie znaleziono banku o podanym identyfikatorze.');
    return answer({
      mobileBankId: 12,
      bankIdentifier: bankSettings.identifier,
      bankName: bankSettings.name,
      bankPlace: 'Kraków',
      bankStreet: 'ul. Lipowa 47',
      bankPhone: '+48 12 000 47 00',
      bankIp: core.address,
      bankWWW: 'https://www.banklipowy.example',
      bankPort: Number(core.address.split(':')[1]),
      bankLogin: bankSettings.login,
      bankPassword: bankSettings.password,
      bankBlikAddress: `https://${core.address}/mobiles`,
      bankAccessTalloPocket: true,
      bankCertKeyBks: null,
      bankCertKeyPem: core.certificate,
      bankCertKeyP12: null,
      bankPublicKey: null,
    });
  });
}
