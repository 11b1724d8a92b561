import { randomBytes, randomInt } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { today } from './data/days.ts';
import { previewDefaults } from './data/parameters.ts';
import { decodeStored } from './json.ts';
import { bankSettings } from './settings.ts';
import type { Changes } from './table.ts';

export interface Device {
  mobileId: number;
  /** The phone's own id, as its requests carry it. */
  deviceId: string;
  name: string;
  pushToken: string | null;
  /** Profile key to token. */
  staticTokens: Record<string, string>;
  /** Public keys of the biometric key pairs, by purpose; base64 of their DER form. */
  keys: Record<string, string>;
  /** By profile: the account that BLIK pays from. */
  blik: Record<string, BlikBinding>;
}

export interface BlikBinding {
  token: string;
  accountId: number;
  quickPayments: boolean;
}

export interface Session {
  token: string;
  mobileId: number;
  profile: string;
  lastUse: number;
}

/** What a customer ordered or signed. An entry stands here as soon as the bank has executed it. */
export interface LedgerEntry {
  id: number;
  time: number;
  profile: string;
  /** The resource, such as "orders", "templates" or "pin". */
  kind: string;
  action: 'ordered' | 'signed' | 'confirmed' | 'rejected';
  /** Id of the order, recipient … concerned. */
  subject: number;
  data: Record<string, unknown>;
}

export interface Login {
  date: string;
  success: boolean;
  ip: string;
}

export interface ProfileState {
  /** Changed rows by table. */
  changes: Record<string, Changes>;
  /** Versions of the resources that have changed; all others are at their first. */
  versions: Record<string, number>;
  /** What the phone shows before a login. */
  preview: Record<string, number>;
  /** What the bank tells the phone of, by the name of its resource. */
  notifications: Record<string, Record<string, unknown>>;
}

interface StoredState {
  /** The day on which this bank was first started; its customer's earlier life is told from here. */
  founded: string;
  pin: string;
  failedAttempts: number;
  secret: string;
  nextId: number;
  codes: { code: string; used: boolean; wrongTries: number }[];
  devices: Device[];
  sessions: Session[];
  ledger: LedgerEntry[];
  logins: Login[];
  /** What each profile changed, by its key. */
  profiles: Record<string, ProfileState>;
}

const freshState = (): StoredState => ({
  founded: today(),
  pin: bankSettings.customer.pin,
  failedAttempts: 0,
  secret: randomBytes(32).toString('base64url'),
  nextId: 900_001,
  codes: [],
  devices: [],
  sessions: [],
  ledger: [],
  logins: [],
  profiles: {},
});

const freshProfile = (): ProfileState => ({
  changes: {},
  versions: {},
  preview: { ...previewDefaults },
  notifications: {},
});

/** All that must survive a restart of the bank. */
export class BankState {
  readonly data: StoredState;
  private readonly file: string | undefined;

  constructor(folder: string | undefined) {
    if (folder) mkdirSync(folder, { recursive: true });
    this.file = folder && join(folder, 'bank.json');
    const stored = this.file && existsSync(this.file) ? readFileSync(this.file, 'utf8') : undefined;
    this.data = stored ? { ...freshState(), ...(decodeStored(stored) as StoredState) } : freshState();
  }

  /** A crash in the middle leaves the old file whole. */
  save(): void {
    if (!this.file) return;
    const temporary = `${this.file}.new`;
    writeFileSync(temporary, JSON.stringify(this.data), { mode: 0o600 });
    renameSync(temporary, this.file);
  }

  profile(key: string): ProfileState {
    // An earlier version of the bank may have kept less.
    const profile = { ...freshProfile(), ...this.data.profiles[key] };
    this.data.profiles[key] = profile;
    return profile;
  }

  nextId(): number {
    return this.data.nextId++;
  }

  issueActivationCode(): string {
    const code = bankSettings.identifier + String(randomInt(1e8)).padStart(8, '0');
    this.data.codes.push({ code, used: false, wrongTries: 0 });
    this.save();
    return code;
  }

  record(entry: Omit<LedgerEntry, 'id' | 'time'>): LedgerEntry {
    const written = { id: this.nextId(), time: Date.now(), ...entry };
    this.data.ledger.push(written);
    return written;
  }
}
