import { createHmac, randomBytes } from 'node:crypto';
import type { Profile } from './data/profiles.ts';
import { bankSettings } from './settings.ts';
import type { BankState, Device, Session } from './state.ts';

const part = (value: object): string => Buffer.from(JSON.stringify(value)).toString('base64url');

/** The session token is a JSON web token: the application reads the client's id from it. */
function sessionToken(secret: string, profile: Profile): string {
  const body = [
    part({ alg: 'HS256', typ: 'JWT' }),
    part({
      sub: bankSettings.customer.login,
      modulo: profile.key,
      klient_id: profile.clientId,
      iat: Math.floor(Date.now() / 1000),
      jti: randomBytes(12).toString('base64url'),
    }),
  ].join('.');
  return `${body}.${createHmac('sha256', secret).update(body).digest('base64url')}`;
}

/** A new session also sweeps out those that nobody ended. */
export function openSession(state: BankState, device: Device, profile: Profile): Session {
  const session: Session = {
    token: sessionToken(state.data.secret, profile),
    mobileId: device.mobileId,
    profile: profile.key,
    lastUse: Date.now(),
  };
  const { sessions } = state.data;
  const used = sessions.filter(({ lastUse }) => Date.now() - lastUse <= bankSettings.sessionIdleMs);
  sessions.splice(0, Infinity, ...used, session);
  return session;
}

export const staticToken = (): string => randomBytes(24).toString('hex');
