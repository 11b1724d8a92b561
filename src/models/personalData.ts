/*
 * Holds the data of the client and of the logged-in user, and the contacts of the bank and the
 * branch. Client and user share the field set `person`, but only the user's class adds getters
 * that mask numbers and contacts and compose an address. The getters work out their text on each
 * read through `maskText` and `maskEmail`, and leave the fields as they are.
 */
import { int, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

/**
 * A field added here appears in both `ClientDataModel` and `UserDataModel`.
 */
const person = {
  clientId: int,
  departmentId: int,
  defId: int,
  modulo: text,
  name: text,
  shortName: text,
  longName: text,
  firstName: text,
  secondName: text,
  surname: text,
  familySurname: text,
  motherName: text,
  motherSurname: text,
  fatherName: text,
  birthDate: text,
  birthPlace: text,
  pesel: text,
  nip: text,
  sex: text,
  nationality: text,
  maritalStatus: text,
  email: text,
  phone1: text,
  phone2: text,
  phoneSms: text,
  fax: text,
  adrStreet: text,
  adrHouseNumber: text,
  adrLocalNumber: text,
  adrPlace: text,
  adrZipCode: text,
  adrProvince: text,
  adkStreet: text,
  adkHouseNumber: text,
  adkLocalNumber: text,
  adkPlace: text,
  adkZipCode: text,
  adkProvince: text,
  idNumber: text,
  documentNumber: text,
  documentType: text,
  regon: text,
};

/** The bank's client, on whose behalf the user acts. */
export class ClientDataModel extends record('models_user.UserClientModel', person) {}

/** Whoever is logged in. The bank's numbers and contacts are shown in part only. */
export class UserDataModel extends record('models_user.UserUserModel', person) {
  /**
   * Keeps four characters in front and two at the end: "12345678901" becomes "1234*****01".
   */
  get maskedPesel(): string | null {
    return maskText(this.pesel, 4, 2);
  }

  get maskedIdNumber(): string | null {
    return maskText(this.idNumber, 4, 2);
  }

  /**
   * Reads `phone1` only; `phone2` and `phoneSms` are not used when it is missing. "123456789"
   * becomes "123***789".
   */
  get maskedPhone(): string | null {
    return maskText(this.phone1, 3, 3);
  }

  get maskedEmail(): string | null {
    return maskEmail(this.email);
  }

  /** Street, postal code and place; house and flat numbers are not shown. */
  get address(): string {
    // Dropping null and empty parts before joining avoids a stray space when only one of the two
    // is known.
    const place = [this.adrZipCode, this.adrPlace].filter(Boolean).join(' ');
    if (!this.adrStreet) return place;
    // The comma depends on the postal code alone: street "Polna" and place "Płock" without a code
    // give "ul. Polna Płock". An empty `place` adds nothing, not even the space.
    return `ul. ${this.adrStreet}${this.adrZipCode ? ',' : ''}${place && ` ${place}`}`;
  }
}

/** Stars between the first and last characters; a text that is too short stays as it is. */
export function maskText(value: string | null, keepStart: number, keepEnd: number): string | null {
  // Has to come before the stars are made, since `repeat` throws on a negative count.
  if (value === null || value.length < keepStart + keepEnd) return value;
  const end = value.length - keepEnd;
  return value.slice(0, keepStart) + '*'.repeat(end - keepStart) + value.slice(end);
}

/** The domain's ending stays readable. */
export function maskEmail(value: string | null): string | null {
  const [name = '', domain, ...rest] = value?.split('@') ?? [];
  // With no "@" or more than one, the text is masked as a whole. Null arrives here as well, with
  // no domain, and comes back as null.
  if (domain === undefined || rest.length > 0) return maskText(value, 2, 2);
  // The first dot counts, so "mail.example.com" keeps ".example.com". Without a dot the whole
  // domain is masked and nothing is appended.
  const dot = domain.includes('.') ? domain.indexOf('.') : domain.length;
  // Name and domain are masked apart: "customer" becomes "cu****er", and "example.com" becomes
  // "e*****e.com".
  return `${maskText(name, 2, 2)}@${maskText(domain.slice(0, dot), 1, 1)}${domain.slice(dot)}`;
}

export class UserDataResponse extends record('models_user.UserModel', {
  client: nested(() => ClientDataModel),
  user: nested(() => UserDataModel),
}) {}

export class BankContactModel extends record('models_user.UserContactBankModel', {
  name: text,
  city: text,
  street: text,
  code: text,
  phone: text,
  email: text,
}) {}

/** The customer's own branch. */
export class DepartmentContactModel extends record('models_user.UserContactDepartmentModel', {
  name: text,
  email: text,
  fax: text,
  place: text,
  departmentNumber: int,
  phone: text,
  street: text,
}) {}

export class ContactDataResponse extends record('models_user.UserContactModel', {
  bank: nested(() => BankContactModel),
  department: nested(() => DepartmentContactModel),
}) {}
