import { int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { printedText } from './kinds.ts';
import { listFields } from './list.ts';
import { PayloadItem } from './payload.ts';

export class SpecificationItem extends record('models_authorization.SpecificationModel', {
  key: text,
  value: printedText,
}) {}

const statusTexts = new Map([
  ['ACTIVE', 'Oczekuje'],
  ['ACCEPTED', 'Zatwierdzona'],
  ['EXPIRED', 'Wygasła'],
  ['REJECTED', 'Odrzucona'],
]);

/** Banks send these times in seconds or in milliseconds, and 0 for none. */
export const inMilliseconds = (time: number | null): number | null =>
  (time && (time < 100_000_000_000 ? time * 1000 : time)) || null;

/** An operation that the customer started elsewhere and decides here. */
export class MobileAuthorization extends record('models_authorization.MobileAuthModel', {
  signId: int,
  type: int,
  title: text,
  text: text,
  createDate: int,
  expirationDate: int,
  currentTime: int,
  payload: listOf(nested(() => PayloadItem)),
  specification: listOf(nested(() => SpecificationItem)),
  status: text,
}) {
  /** The number by which every step names an authorization. */
  get id(): number | null {
    return this.signId;
  }

  /** Whether the customer can still decide. Details for which the bank tells no status wait for him, too. */
  get isActive(): boolean {
    return !this.status || this.status === 'ACTIVE';
  }

  get statusText(): string {
    return statusTexts.get(this.status ?? '') ?? '---';
  }

  get createdAt(): number | null {
    return inMilliseconds(this.createDate);
  }

  get expiresAt(): number | null {
    return inMilliseconds(this.expirationDate);
  }

  /** The bank's clock when it answered. */
  get answeredAt(): number | null {
    return inMilliseconds(this.currentTime);
  }

  /** "P" the PIN, "PO" the PIN and then biometrics. */
  get signType(): string | null {
    return this.specified('signType');
  }

  get challenge(): string | null {
    return this.specified('challenge');
  }

  /** The profile that the authorization belongs to; its static token goes with every step. */
  get modulo(): string | null {
    return this.specified('modulo');
  }

  private specified(key: string): string | null {
    return this.specification?.find((item) => item?.key === key)?.value ?? null;
  }
}

export class AuthorizationListResponse extends record('models_authorization.MobileAuthListModel', {
  ...listFields,
  Details: listOf(nested(() => MobileAuthorization)),
}) {}

/** A login to web banking that waits for the customer's consent, and where it comes from. */
export class QrLoginChallengeResponse extends record('models_mobile_login_qr.MobileQrLoginModel', {
  signType: text,
  challenge: text,
  browser: text,
  system: text,
  user_agent: text,
  ip: text,
  creationDate: int,
  expirationDate: int,
  currentTime: int,
  id: int,
  type: int,
}) {}
