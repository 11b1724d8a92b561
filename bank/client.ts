import { createDecipheriv, createHash, pbkdf2Sync } from 'node:crypto';
import { request } from 'node:https';
import { today } from './data/days.ts';
import type { Bank } from './index.ts';
import { basicCredential } from './settings.ts';

export interface Reply {
  status: number;
  type: string | undefined;
  text: string;
  // Tests look into answers of every shape.
  // biome-ignore lint/suspicious/noExplicitAny: see above
  json: any;
}

interface Call {
  token?: string;
  body?: unknown;
  headers?: Record<string, string>;
}

const sha512 = (text: string): string => createHash('sha512').update(text).digest('hex');

const signed = [
  'Accept',
  'Content-Length',
  'Content-Type',
  'User-Agent',
  'X-Application-ID',
  'X-Auth-Token',
  'X-Device-ID',
  'X-Timestamp',
];

/** Opens a challenge with the PIN, as an application does; a wrong PIN opens nothing. */
function openChallenge(sealed: string, login: string, pin: string): string | null {
  const bytes = Buffer.from(sealed, 'base64');
  const key = pbkdf2Sync(sha512(login + sha512(pin)), bytes.subarray(1, 17), 10_000, 32, 'sha256');
  const decipher = createDecipheriv('aes-256-gcm', key, bytes.subarray(17, 29));
  decipher.setAuthTag(bytes.subarray(-16));
  try {
    return Buffer.concat([decipher.update(bytes.subarray(29, -16)), decipher.final()]).toString();
  } catch {
    return null;
  }
}

/** A phone's side of the wire, for tests and measurements that must not lean on the application's code. */
export class BankClient {
  token: string | undefined;
  staticTokens: Record<string, string> = {};
  private login = '';
  private credential = '';

  constructor(
    readonly bank: Bank,
    readonly deviceId = 'test-phone',
  ) {}

  /** The customer's phone, activated and logged in. Another one of his needs an activation code of its own. */
  static async logIn(bank: Bank, code?: string): Promise<BankClient> {
    const phone = new BankClient(bank);
    await phone.activate(code);
    await phone.logIn();
    return phone;
  }

  /** Goes on as the customer's company. */
  async openCompany(): Promise<void> {
    this.token = (await this.post('user/set-active-modulo', { modulo: '31207' })).json.authToken;
  }

  async activate(code = this.bank.customer.activationCode, pin = this.bank.customer.pin): Promise<Reply> {
    const { configurationCredential } = this.bank.settings;
    const headers = { Authorization: `Basic ${configurationCredential}` };
    const { json: record } = await this.call('GET', `/mobile-banks/${code.slice(0, 2)}`, { headers });
    this.credential = basicCredential(record.bankLogin, record.bankPassword);
    const started = await this.post('mobile-devices/register/challenge', {
      code,
      emulated: false,
      pushFcmId: 'push-token',
      pushProviderType: 'GMS',
    });
    if (started.status !== 200) return started;
    const { login, challenge } = started.json;
    const response = openChallenge(challenge, login, pin) ?? this.bank.settings.credentialFallbackPassword;
    const reply = await this.post('mobile-devices/register/response', { login, response, emulated: false });
    if (reply.status !== 200) return reply;
    this.login = login;
    this.staticTokens = reply.json.authTokenStatic;
    return reply;
  }

  async logIn(pin = this.bank.customer.pin): Promise<Reply> {
    const asked = await this.post('auth/login/challenge', { login: this.login });
    if (asked.status !== 200) return asked;
    const reply = await this.post('auth/login/response', {
      login: this.login,
      response: this.answerTo(asked.json.challenge, pin),
    });
    this.token = reply.json?.authToken ?? this.token;
    return reply;
  }

  answerTo(challenge: string, pin = this.bank.customer.pin): string {
    return openChallenge(challenge, this.login, pin) ?? this.bank.settings.credentialFallbackPassword;
  }

  /** Goes on by the first button that the bank offers, with the PIN where it wants one. */
  async carryOut({ type, id, action, buttons }: Reply['json']): Promise<Reply> {
    const path = `authorization/${type}/${id}`;
    const button = buttons[0].name;
    if (button === 'confirm' || button === 'realization')
      return this.post(`${path}/confirm`, { action, button });
    const { challenge } = (await this.post(`${path}/start`, { button })).json;
    return this.post(`${path}/finish`, { response: this.answerTo(challenge) });
  }

  async changePin(pin: string): Promise<void> {
    const body = { currentPin: this.bank.customer.pin, pin };
    await this.carryOut((await this.call('PUT', '/restapi/mobile-devices/pin', { body })).json.authorization);
  }

  get(path: string, call: Call = {}): Promise<Reply> {
    return this.call('GET', `/restapi/${path}`, call);
  }

  post(path: string, body?: unknown, call: Call = {}): Promise<Reply> {
    return this.call('POST', `/restapi/${path}`, { body, ...call });
  }

  call(method: string, target: string, { token = this.token, body, headers }: Call = {}): Promise<Reply> {
    const { configurationPort, applicationConstantAndroid, configurationCertificate } = this.bank.settings;
    const text = body === undefined ? '' : JSON.stringify(body);
    const url = `https://localhost:${configurationPort}${target}`;
    const sent: Record<string, string> = {
      Accept: 'application/json',
      'Content-Type': 'application/json',
      'Content-Length': String(Buffer.byteLength(text)),
      ...(token && { 'X-Auth-Token': token }),
      Authorization: `Basic ${this.credential}`,
      'X-Device-ID': this.deviceId,
      'X-Application-ID': sha512(applicationConstantAndroid + today()),
      'User-Agent': 'Tallo Pocket/1.5.0 (Test; phone)',
      'X-Timestamp': String(Math.floor(Date.now() / 1000)),
      ...headers,
    };
    const pairs = signed.map((name) => (sent[name] === undefined ? '' : name + sent[name]));
    sent['X-Signature'] ??= sha512((method + url + pairs.join('') + text).toLowerCase());
    return new Promise((resolve, reject) => {
      const options = { method, headers: sent, ca: configurationCertificate, agent: false };
      const outgoing = request(url, options, (incoming) => {
        const parts: Buffer[] = [];
        incoming.on('data', (part) => parts.push(part));
        incoming.on('error', reject);
        incoming.on('end', () => {
          const content = Buffer.concat(parts).toString();
          const type = incoming.headers['content-type'];
          const json = type?.startsWith('application/json') && content ? JSON.parse(content) : undefined;
          resolve({ status: incoming.statusCode ?? 0, type, text: content, json });
        });
      });
      outgoing.on('error', reject);
      outgoing.end(text);
    });
  }
}

/** A list query as it stands in an address. */
export function listQuery(query: {
  filters?: [field: string, matchMode: string, value: unknown][];
  summary?: [field: string, operator: string][];
  sort?: string;
  page?: readonly [number, number];
}): string {
  const encode = (list: object[]): string => Buffer.from(JSON.stringify(list)).toString('base64');
  const filters = query.filters?.map(([field, matchMode, value]) => ({
    field,
    header: '',
    matchMode,
    value,
  }));
  const summary = query.summary?.map(([field, operator]) => ({ field, header: '', operator }));
  return [
    filters && `filters=${encode(filters)}`,
    summary && `summary=${encode(summary)}`,
    query.sort !== undefined && `sort=${encodeURIComponent(query.sort)}`,
    query.page && `page=${query.page}`,
  ]
    .filter(Boolean)
    .join('&');
}
