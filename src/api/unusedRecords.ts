import { listFields } from '../models/list.ts';
import { any, bool, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

/** Records that the bank and the application have agreed on, but that nothing here sends, asks for or keeps. */

const signed = { signId: int, response: text };

/** Signs a new key of the sensor. */
export class SignResult extends record('api.RestMobileSignatureSignAndRealizationRequest', signed) {}

/** Signs the removal of such a key. */
export class SignResultB extends record('api.RestMobileSignatureSignAndDeleteRequest', signed) {}

/** Signs a change of BLIK. */
export class SignResultC extends record('api.RestBlikSignAndRealizationRequest', signed) {}

/** Signs a new PIN. */
export class SignResultD extends record('api.RestMobileDeicesChangePinSignAndRealizationRequest', signed) {}

/** What the seven test calls of the bank answer; each record has the name of its call. */
const publicKey = { message: text, userPublicKeyId: text };

export class UserPublicKeyResponseA extends record('api.RestGetTestFLUXResponse', publicKey) {}

export class UserPublicKeyResponseB extends record('api.RestPostTestFLUXResponse', publicKey) {}

export class UserPublicKeyResponseC extends record('api.RestPostTestMONOResponse', publicKey) {}

export class UserPublicKeyResponseD extends record('api.RestPostTestSSEMONOResponse', publicKey) {}

export class UserPublicKeyResponseE extends record('api.RestGetTestSSEResponse', publicKey) {}

export class UserPublicKeyResponseF extends record('api.RestPostTestSSEResponse', publicKey) {}

export class UserPublicKeyResponseG extends record('api.RestTestResponse', publicKey) {}

/** Answers that hold one value. */
export class RestMessage extends record('core_rest.RestDataRequest', { message: text }) {}

export class RestNotice extends record('core_rest.RestDataResponse', { message: text }) {}

export class RestContent extends record('core_rest.RestContentResponse', { content: any }) {}

/** Encrypted content, and the protected key that opens it. */
export class RestEncryptedPayload extends record('core_rest.RestDataSign', {
  cryptoPayload: text,
  cryptoPassword: text,
}) {}

/** A page of a list; the lists of the bank answer in another way. */
export class RestSortInfo extends record('core_rest.RestFilterSortResponse', {
  empty: bool,
  sorted: bool,
  unsorted: bool,
}) {}

export class RestPageInfo extends record('core_rest.RestFilterPageableResponse', {
  offset: int,
  pageNumber: int,
  pageSize: int,
  paged: bool,
  sort: nested(() => RestSortInfo),
}) {}

export class RestPage extends record('core_rest.RestFilterResponse', {
  empty: bool,
  first: bool,
  last: bool,
  number: int,
  numberOfElements: int,
  pageable: nested(() => RestPageInfo),
  size: int,
  sort: nested(() => RestSortInfo),
  totalElements: int,
  totalPages: int,
}) {}

/** An account's number at BLIK, and the token for its codes. */
export class BlikAccountModel extends record('api.RestBlikRefreshResponse', {
  publicAccountId: text,
  accountId: int,
  tokenJwt: text,
}) {}

/** A BLIK payment with its shop and its goods. */
export class MerchantTransactionModel extends record('api.BsUseBlikRequest', {
  stlDataAmt: text,
  finDataAmt: text,
  transactionType: text,
  ticket: text,
  extTxRef: text,
  name_short: text,
  name_line1: text,
  name_line2: text,
  address_line1: text,
  address_line2: text,
  address_city: text,
  address_cntry: text,
  address_zip: text,
  deviceId: text,
  goods_line1: text,
  goods_line2: text,
  goods_line3: text,
  goods_line4: text,
  goodsUrl: text,
}) {}

/** Whether a BLIK payment is accepted. */
export class AcceptanceRecord extends record('api.BsAcceptBlikRequest', { accepted: bool }) {}

/** A message to many customers. */
export class MassMessage extends record('models_mass_messages.MassMessagesModel', {
  massMessageId: text,
  uuid: text,
  title: text,
  content: text,
  createdAt: text,
  expiresAfter: text,
  shortContent: text,
}) {}

export class MassMessageListResponse extends record('models_mass_messages.MassMessagesListModel', {
  ...listFields,
  massMessages: listOf(nested(() => MassMessage)),
}) {}

/** The switch for the login by QR code. */
export class SimpleSettings extends record('models_settings.SettingsLoginQrCodeModel', { enabled: bool }) {}
