import type { BankApp, Core } from '../core.ts';
import { answer, BankError, bodyOf, noContent } from '../core.ts';
import type { Challenge } from '../credentials.ts';
import { profiles } from '../data/profiles.ts';
import { bankSettings } from '../settings.ts';
import type { Device } from '../state.ts';
import { staticToken } from '../tokens.ts';

interface Registration {
  code: string;
  pushToken: string | null;
  challenge: Challenge;
}

const maxTries = 5;

/** A customer adds a phone in the web banking, gets a code there and proves on the phone that he knows the PIN. */
export function activationRoutes(app: BankApp, core: Core): void {
  const { state, credentials } = core;
  const started = new Map<string, Registration>();

  app.post('/restapi/mobile-devices/register/challenge', (c) => {
    const { code, pushFcmId } = bodyOf(c);
    const entry = state.data.codes.find((candidate) => candidate.code === code);
    if (!entry || entry.used || entry.wrongTries >= maxTries)
      throw new BankError(400, 'Kod autoryzacyjny jest nieprawidłowy lub został już wykorzystany.', 1201);
    const challenge = credentials.challenge();
    const pushToken = typeof pushFcmId === 'string' ? pushFcmId : null;
    started.set(String(c.req.header('X-Device-ID')), { code: entry.code, pushToken, challenge });
    return answer({ login: bankSettings.customer.login, challenge: challenge.sealed, response: null });
  });

  app.post('/restapi/mobile-devices/register/response', (c) => {
    const deviceId = String(c.req.header('X-Device-ID'));
    const registration = started.get(deviceId);
    const entry = state.data.codes.find((candidate) => candidate.code === registration?.code);
    if (!registration || !entry || entry.used || registration.challenge.until < Date.now())
      throw new BankError(400, 'Aktywacja wygasła. Wygeneruj nowy kod autoryzacyjny.', 1202);
    started.delete(deviceId);
    if (bodyOf(c).response !== registration.challenge.plain) {
      entry.wrongTries += 1;
      throw new BankError(400, 'Niepoprawny kod PIN.', 1101);
    }
    entry.used = true;
    // The customer showed who he is in the web banking, so a blocked one starts afresh.
    state.data.failedAttempts = 0;
    const device: Device = {
      mobileId: state.nextId(),
      deviceId,
      name: String(c.req.header('User-Agent')).match(/\((.*?);/)?.[1] ?? 'Telefon',
      pushToken: registration.pushToken,
      staticTokens: Object.fromEntries(profiles.map((profile) => [profile.key, staticToken()])),
      keys: {},
      blik: {},
    };
    const others = state.data.devices.filter((other) => other.deviceId !== deviceId);
    state.data.devices.splice(0, Infinity, ...others, device);
    return answer({
      status: true,
      authTokenStatic: new Map(profiles.map(({ key }) => [key, device.staticTokens[key]])),
      bankLogo: null,
      bankName: bankSettings.name,
      bankAddress1: 'ul. Lipowa 47',
      bankAddress2: '30-702 Kraków',
      bankPhone: '+48 12 000 47 00',
      bankEmail: 'kontakt@banklipowy.example',
      bankWWW: 'www.banklipowy.example',
      mobileId: device.mobileId,
    });
  });

  app.put('/restapi/mobile-devices/push', (c) => {
    const { fcmId } = bodyOf(c);
    c.var.caller.device.pushToken = typeof fcmId === 'string' ? fcmId : null;
    return noContent();
  });
}
