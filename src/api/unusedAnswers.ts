import { int, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

/** Records of the bank's interface that the application knows, but never sends or asks for. */

const signed = { signId: int, response: text };

export class SignResult extends record('api.RestMobileSignatureSignAndRealizationRequest', signed) {}

export class SignResultB extends record('api.RestMobileSignatureSignAndDeleteRequest', signed) {}

export class SignResultC extends record('api.RestBlikSignAndRealizationRequest', signed) {}

export class SignResultD extends record('api.RestMobileDeicesChangePinSignAndRealizationRequest', signed) {}

const publicKey = { message: text, userPublicKeyId: text };

export class UserPublicKeyResponseA extends record('api.RestGetTestFLUXResponse', publicKey) {}

export class UserPublicKeyResponseB extends record('api.RestPostTestFLUXResponse', publicKey) {}

export class UserPublicKeyResponseC extends record('api.RestPostTestMONOResponse', publicKey) {}

export class UserPublicKeyResponseD extends record('api.RestPostTestSSEMONOResponse', publicKey) {}

export class UserPublicKeyResponseE extends record('api.RestGetTestSSEResponse', publicKey) {}

export class UserPublicKeyResponseF extends record('api.RestPostTestSSEResponse', publicKey) {}

export class UserPublicKeyResponseG extends record('api.RestTestResponse', publicKey) {}
