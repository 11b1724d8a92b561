/*
 * Builds the requests that open, keep, switch and end a session. A login begins with
 * `fetchLoginChallenge`; the challenge is then answered through `loginWithPin` or
 * `loginWithSignature`, and both lead to a `LoginSessionResponse`. These three are marked with
 * `setProves`, because a refusal of them may count as a wrong PIN. Functions that take a token put
 * it in the header themselves, and since the first value stays, a default added later cannot
 * replace it.
 */
import { QrLoginChallengeResponse } from '../models/authorization.ts';
import { LoginStatusResponse } from '../models/user.ts';
import { int, mapOf, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { RestHeaderNames, RestRequest } from './restRequest.ts';

export class LoginChallengeRequest extends record('api.AuthLoginChallengeRequest', { login: text }) {}

export class LoginChallengeResponse extends record('api.AuthLoginChallengeResponse', { challenge: text }) {}

export class PinLoginRequest extends record('api.AuthLoginResponseRequest', {
  login: text,
  response: text,
}) {}

/**
 * Unlike the PIN form, this one sends the challenge back beside its signature, so the caller must
 * keep the challenge text until the login is sent.
 */
export class BiometricLoginRequest extends record('api.AuthLoginResponseSignatureRequest', {
  login: text,
  challenge: text,
  challengeSignature: text,
}) {}

export class LoginSessionResponse extends record('api.AuthLoginResponseResponse', {
  /** Goes with every request of the session. */
  authToken: text,
  /** A long-lived token for each profile, for what may be asked without a login. */
  authTokenStatic: mapOf(text),
  /** Profile key to display name. */
  modulo: mapOf(text),
  defaultModulo: text,
  rewsCycle: int,
  mobileId: int,
}) {}

export class ActiveModuloRequest extends record('api.UserChangeUserRequest', { modulo: text }) {}

/** From now on the session goes on with this token. */
export class ActiveModuloResponse extends record('api.UserChangeUserResponse', { authToken: text }) {}

export class QrLoginPrepareRequest extends record('api.RestMobileQrLoginRequest', { code: text }) {}

/**
 * A null `login` is allowed and goes into the body as null. Response logging is off, which keeps
 * the challenge out of the log.
 */
export const fetchLoginChallenge = (login: string | null) =>
  RestRequest.create('auth', LoginChallengeResponse)
    .setMethod('post')
    .setPathSuffix('login/challenge')
    .setProves()
    .setResponseLogging(false)
    .setBody(new LoginChallengeRequest({ login }));

export const loginWithPin = (login: string, response: string) =>
  RestRequest.create('auth', LoginSessionResponse)
    .setMethod('post')
    .setPathSuffix('login/response')
    .setProves()
    .setBody(new PinLoginRequest({ login, response }));

export const loginWithSignature = (login: string, challenge: string, challengeSignature: string) =>
  RestRequest.create('auth', LoginSessionResponse)
    .setMethod('post')
    .setPathSuffix('login/response/signature')
    .setProves()
    .setBody(new BiometricLoginRequest({ login, challenge, challengeSignature }));

/** Keeps the session alive at the bank. */
export const checkSession = () =>
  RestRequest.create('auth').setPathSuffix('check-session').setCacheEnabled(false).setQuiet();

/**
 * With the error hook off, a 401 or 503 to the logout sets off none of the application's usual
 * reactions. A null token adds no header here.
 */
export const logout = (token: string | null) =>
  RestRequest.create('auth')
    .setMethod('post')
    .setPathSuffix('logout')
    .putHeaderIfAbsent(RestHeaderNames.authToken, token)
    .setErrorHookEnabled(false);

/**
 * `token` serves this one call: the caller has to take the `authToken` from the answer and use it
 * for what follows.
 */
export const setActiveModulo = (modulo: string, token: string) =>
  RestRequest.create('user', ActiveModuloResponse)
    .setMethod('post')
    .setPathSuffix('set-active-modulo')
    .putHeaderIfAbsent(RestHeaderNames.authToken, token)
    .setBody(new ActiveModuloRequest({ modulo }));

/** Asked before the login, too, with the first static token. */
export const fetchLoginStatus = (token: string | null) =>
  RestRequest.create('user', LoginStatusResponse)
    .setPathSuffix('status')
    .setCacheEnabled(false)
    .putHeaderIfAbsent(RestHeaderNames.authToken, token);

/** Finds the web banking login that shows this code. */
export const prepareQrLogin = (code: string, token: string) =>
  RestRequest.create('mobile-qr-login', QrLoginChallengeResponse)
    .setMethod('post')
    .setPathSuffix('prepare')
    .putHeaderIfAbsent(RestHeaderNames.authToken, token)
    .setBody(new QrLoginPrepareRequest({ code }));
