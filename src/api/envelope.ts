import { any, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

/** Answers of the bank's interface that hold one value. */
export class RestMessage extends record('core_rest.RestDataRequest', { message: text }) {}

export class RestNotice extends record('core_rest.RestDataResponse', { message: text }) {}

export class RestContent extends record('core_rest.RestContentResponse', { content: any }) {}

/** Encrypted content, and the protected key that opens it. */
export class RestEncryptedPayload extends record('core_rest.RestDataSign', {
  cryptoPayload: text,
  cryptoPassword: text,
}) {}
