import type { BankApp, BankContext, Core } from '../core.ts';
import { answer, BankError, bodyOf, noContent } from '../core.ts';
import { type Challenge, isSignature } from '../credentials.ts';
import { momentOf } from '../data/days.ts';
import { profileOf, profiles } from '../data/profiles.ts';
import { bankSettings } from '../settings.ts';
import type { Device, Session } from '../state.ts';
import { openSession } from '../tokens.ts';

/** The application may hold a challenge and ask for another, so the latest few of a device stay good. */
const keptChallenges = 5;

function loginAnswer(device: Device, session: Session): Response {
  return answer({
    authToken: session.token,
    authTokenStatic: new Map(profiles.map(({ key }) => [key, device.staticTokens[key]])),
    modulo: new Map(profiles.map(({ key, name }) => [key, name])),
    defaultModulo: profiles[0]!.key,
    rewsCycle: bankSettings.versionsCycle,
    mobileId: device.mobileId,
  });
}

export function loginRoutes(app: BankApp, core: Core): void {
  const { state, credentials } = core;
  const open = new Map<string, Challenge[]>();

  const deviceOf = (c: BankContext): Device => {
    const device = state.data.devices.find((candidate) => candidate.deviceId === c.req.header('X-Device-ID'));
    if (!device || bodyOf(c).login !== bankSettings.customer.login)
      throw new BankError(400, 'To urządzenie nie jest aktywne. Zainstaluj aplikację ponownie.', 1203);
    credentials.assertOpen();
    return device;
  };

  const openChallenges = (device: Device): Challenge[] => {
    const challenges = (open.get(device.deviceId) ?? []).filter(({ until }) => until > Date.now());
    if (challenges.length === 0) throw new BankError(400, 'Upłynął czas logowania. Spróbuj ponownie.', 1102);
    return challenges;
  };

  const settle = (device: Device, right: boolean): Response => {
    state.data.logins.push({ date: momentOf(new Date()), success: right, ip: '127.0.0.1' });
    credentials.settle(right);
    open.delete(device.deviceId);
    return loginAnswer(device, openSession(state, device, profiles[0]!));
  };

  app.post('/restapi/auth/login/challenge', (c) => {
    const device = deviceOf(c);
    const challenge = credentials.challenge();
    open.set(device.deviceId, [...(open.get(device.deviceId) ?? []), challenge].slice(-keptChallenges));
    return answer({ challenge: challenge.sealed });
  });

  app.post('/restapi/auth/login/response', (c) => {
    const device = deviceOf(c);
    const { response } = bodyOf(c);
    return settle(
      device,
      openChallenges(device).some(({ plain }) => plain === response),
    );
  });

  app.post('/restapi/auth/login/response/signature', (c) => {
    const device = deviceOf(c);
    const { challenge, challengeSignature } = bodyOf(c);
    const asked = openChallenges(device).some(({ sealed }) => sealed === challenge);
    const key = device.keys.login;
    if (!key) throw new BankError(400, 'Logowanie biometrią nie jest włączone.', 1103);
    return settle(device, asked && isSignature(key, String(challenge), String(challengeSignature)));
  });

  app.get('/restapi/auth/check-session', (c) => loginAnswer(c.var.caller.device, c.var.caller.session!));

  app.post('/restapi/auth/logout', (c) => {
    const { mobileId } = c.var.caller.device;
    const others = state.data.sessions.filter((session) => session.mobileId !== mobileId);
    state.data.sessions.splice(0, Infinity, ...others);
    return noContent();
  });

  app.post('/restapi/user/set-active-modulo', (c) => {
    const profile = profileOf(bodyOf(c).modulo);
    if (!profile) throw new BankError(400, 'Nie znaleziono profilu.');
    return answer({ authToken: openSession(state, c.var.caller.device, profile).token });
  });
}
