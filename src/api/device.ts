import { bool, int, mapOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { RestRequest } from './restRequest.ts';
import { OperationAuthorization } from './signing.ts';

/** Every push token goes out as this provider's. */
export const pushProvider = 'GMS';

export class DeviceActivationRequest extends record('api.RestMobileDeicesRegisterChallengeRequest', {
  code: text,
  emulated: bool,
  pushFcmId: text,
  pushProviderType: text,
}) {}

export class DeviceActivationChallengeResponse extends record(
  'api.RestMobileDeicesRegisterChallengeResponse',
  { login: text, challenge: text, response: text },
) {}

export class DeviceActivationConfirmRequest extends record('api.RestMobileDeicesRegisterResponseRequest', {
  login: text,
  response: text,
  emulated: bool,
}) {}

/** `authTokenStatic` holds a long-lived token for each profile, `mobileId` names the device at the bank. */
export class DeviceActivationResponse extends record('api.RestMobileDeicesRegisterResponseResponse', {
  status: bool,
  authTokenStatic: mapOf(text),
  bankLogo: text,
  bankName: text,
  bankAddress1: text,
  bankAddress2: text,
  bankPhone: text,
  bankEmail: text,
  bankWWW: text,
  mobileId: int,
}) {}

export class PushTokenUpdateRequest extends record('api.RestMobileDeicesUpdatePushRequest', {
  fcmId: text,
  providerType: text,
}) {}

export class PinChangeRequest extends record('api.RestMobileDeicesChangePinRequest', {
  currentPin: text,
  pin: text,
}) {}

export class PinChangeResponse extends record('api.RestMobileDeicesChangePinResponse', {
  id: int,
  authorization: nested(() => OperationAuthorization),
}) {}

/** What a key in the device's key store signs. */
export type KeyPurpose = 'login' | 'transaction_auth';

export class PublicKeyRequest extends record('api.RestMobileSignatureCreateRequest', {
  purpose: text,
  publicKey: text,
}) {}

export class MobileSignatureRegisterResponse extends record('api.RestMobileSignatureCreateResponse', {
  authorization: nested(() => OperationAuthorization),
  id: int,
}) {}

export class MobileSignaturePrepareResponse extends record('api.RestMobileSignaturePrepareDeleteResponse', {
  authorization: nested(() => OperationAuthorization),
  id: int,
}) {}

export const startActivation = (code: string, pushToken: string | null) =>
  RestRequest.create('mobile-devices', DeviceActivationChallengeResponse)
    .setMethod('post')
    .setPathSuffix('register/challenge')
    .setBody(
      new DeviceActivationRequest({
        code,
        emulated: false,
        pushFcmId: pushToken,
        pushProviderType: pushProvider,
      }),
    );

export const confirmActivation = (login: string, response: string) =>
  RestRequest.create('mobile-devices', DeviceActivationResponse)
    .setMethod('post')
    .setPathSuffix('register/response')
    .setWrites()
    .setBody(new DeviceActivationConfirmRequest({ login, response, emulated: false }));

export const updatePushToken = (pushToken: string) =>
  RestRequest.create('mobile-devices')
    .setMethod('put')
    .setPathSuffix('push')
    .setQuiet()
    .setBody(new PushTokenUpdateRequest({ fcmId: pushToken, providerType: pushProvider }));

export const changePin = (currentPin: string, pin: string) =>
  RestRequest.create('mobile-devices', PinChangeResponse)
    .setMethod('put')
    .setPathSuffix('pin')
    .setWrites()
    .setProves()
    .setBody(new PinChangeRequest({ currentPin, pin }));

export const registerPublicKey = (purpose: KeyPurpose, publicKey: string) =>
  RestRequest.create('mobile-signature', MobileSignatureRegisterResponse)
    .setMethod('post')
    .setWrites()
    .setBody(new PublicKeyRequest({ purpose, publicKey }));

/** Asks to give up the device's key for this purpose. */
export const preparePublicKeyRemoval = (purpose: KeyPurpose) =>
  RestRequest.create('mobile-signature', MobileSignaturePrepareResponse)
    .setMethod('post')
    .setPathSuffix(`purpose/${purpose}/prepare`)
    .setWrites();

/** Whether the bank counts on the device's key for this purpose: a text, or nothing. */
export const fetchPublicKeyState = (purpose: KeyPurpose) =>
  RestRequest.create('mobile-signature', 'text')
    .setPathSuffix(`purpose/${purpose}`)
    .setCacheEnabled(false)
    .setQuiet();
