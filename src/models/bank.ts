import { bool, int, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

/** How to reach one bank's server. */
export class BankConnection extends record('models_bank.BankApiModel', {
  identifier: text,
  uri: text,
  port: int,
  login: text,
  password: text,
  cert: text,
}) {}

/** One bank as the configuration service answers it. */
export class BankRecord extends record('models_bank.BankModel', {
  mobileBankId: int,
  bankIdentifier: text,
  bankName: text,
  bankPlace: text,
  bankStreet: text,
  bankPhone: text,
  bankIp: text,
  bankWWW: text,
  bankPort: int,
  bankLogin: text,
  bankPassword: text,
  bankBlikAddress: text,
  bankAccessTalloPocket: bool,
  bankCertKeyBks: text,
  bankCertKeyPem: text,
  bankCertKeyP12: text,
  bankPublicKey: text,
}) {}

/** The bank as the application shows and stores it. */
export class BankConnectionProfile extends record('models_bank.BankAppModel', {
  logo: text,
  name: text,
  address1: text,
  address2: text,
  phone: text,
  email: text,
  www: text,
  api: nested(() => BankConnection),
}) {
  /** What the customer sees of the bank stays, the connection is the configuration service's. */
  static fromBankRecord(current: BankConnectionProfile | null, bank: BankRecord): BankConnectionProfile {
    const { logo = null, name = null, address1 = null, address2 = null } = current ?? {};
    const { phone = null, email = null, www = null } = current ?? {};
    const api = new BankConnection({
      identifier: bank.bankIdentifier,
      uri: bank.bankIp,
      port: bank.bankPort,
      login: bank.bankLogin,
      password: bank.bankPassword,
      cert: bank.bankCertKeyPem,
    });
    return new BankConnectionProfile({ logo, name, address1, address2, phone, email, www, api });
  }

  /** The bank's interface asks for HTTP Basic on every call. */
  get authorization(): string {
    const bytes = new TextEncoder().encode(`${this.api?.login}:${this.api?.password}`);
    return `Basic ${btoa(String.fromCharCode(...bytes))}`;
  }

  get baseAddress(): string {
    return `https://${this.api?.uri}/`;
  }

  get restBaseAddress(): string {
    return `${this.baseAddress}restapi/`;
  }
}
