import { mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { BankClient, listQuery } from './client.ts';
import { monthDay, today } from './data/days.ts';
import { isNrb } from './data/numbers.ts';
import { type Bank, startBank } from './index.ts';
import { BankState, type ProfileState } from './state.ts';

let bank: Bank;
let phone: BankClient;

beforeEach(async () => {
  bank = await startBank();
  phone = await BankClient.logIn(bank);
});

afterEach(() => bank.close());

interface Row {
  accountId: number;
  amount: number;
  balance: number;
  documentDate: string;
  senderReceiver: string;
  discretion: boolean;
  orderId?: number;
}

describe('who may ask', () => {
  it.each([
    ['X-Signature', 403, { 'X-Signature': 'a'.repeat(128) }],
    ['X-Application-ID', 403, { 'X-Application-ID': 'b'.repeat(128) }],
    ['X-Timestamp', 403, { 'X-Timestamp': String(Math.floor(Date.now() / 1000) - 3600) }],
    ['Authorization', 401, { Authorization: 'Basic cG9ja2V0Om5pZQ==' }],
    ['X-Auth-Token', 401, { 'X-Device-ID': 'another-phone' }],
  ])('refuses a wrong %s', async (reason, status, headers) => {
    expect((await phone.get('accounts')).status).toBe(200);
    const reply = await phone.get('accounts', { headers });
    expect(reply.status).toBe(status);
    expect(reply.json.errors[0].message).toBeTruthy();
    expect(bank.requests.at(-1)).toMatchObject({ path: 'accounts', refused: reason, status });
  });

  it('lets the token of one phone and profile open nothing else', async () => {
    const [token] = Object.values(phone.staticTokens);
    expect((await phone.get('notifications/event-centre', { token })).status).toBe(200);
    expect((await phone.get('accounts', { token })).status).toBe(401);
    const other = new BankClient(bank, 'second-phone');
    await other.activate(bank.issueActivationCode());
    expect((await other.get('accounts', { token: phone.token })).status).toBe(401);
  });
});

describe('login', () => {
  it('counts each wrong PIN once, blocks at the fifth and opens again with a new code', async () => {
    const codes: number[] = [];
    for (let attempt = 1; attempt <= 5; attempt++) {
      codes.push((await phone.logIn('000000')).status);
      if (attempt === 4) expect((await phone.get('user/status')).json.numberOfTry).toBe(4);
    }
    expect(codes).toEqual([400, 400, 400, 400, 410]);
    expect((await phone.logIn()).status).toBe(410);
    expect((await phone.get('user/status')).status).toBe(410);

    const code = bank.issueActivationCode();
    expect((await phone.activate(code, '000000')).status).toBe(400);
    expect((await phone.activate(code)).status).toBe(200);
    expect((await phone.activate(code)).status).toBe(400);
    expect((await phone.logIn()).status).toBe(200);
  });
});

describe('lists', () => {
  const history = async (query: Parameters<typeof listQuery>[0]) => phone.get(`history?${listQuery(query)}`);
  const sort = '-documentDate,-decreeId';
  const lastMonth = monthDay(today(), -1, 1);

  it('keeps a history whose balances add up', async () => {
    const { json: accounts } = await phone.get('accounts');
    for (const { accountId, balance, nrb } of accounts.accounts) {
      expect(isNrb(nrb)).toBe(true);
      const rows: Row[] = (await history({ filters: [['accountId', '=', accountId]], sort })).json.history;
      expect(rows.length).toBeGreaterThan(20);
      expect(rows[0]?.balance).toBe(balance);
      const wrong = rows.filter((row, index) => {
        const before = rows[index + 1];
        return before && Math.abs(before.balance + row.amount - row.balance) > 0.001;
      });
      expect(wrong).toEqual([]);
    }
  });

  it.each<[string, [string, string, unknown], (row: Row) => boolean]>([
    ['= with a number', ['accountId', '=', 20114702], (row) => row.accountId === 20114702],
    ['= with its text', ['accountId', '=', '20114702'], (row) => row.accountId === 20114702],
    ['in', ['accountId', 'in', '20114702,20114703'], (row) => row.accountId !== 20114701],
    ['null_or_= with a letter', ['discretion', 'null_or_=', 't'], (row) => row.amount < 0],
    ['ilike', ['senderReceiver', 'ilike', 'HALIN'], (row) => /halin/i.test(row.senderReceiver)],
    [
      'any_ilike',
      ['title,senderReceiver', 'any_ilike', 'czynsz'],
      (row) => row.senderReceiver === 'Halina Maj',
    ],
    [
      'rangeBy',
      ['operationAmount', 'rangeBy', { rangeDown: 100, rangeUp: 150.5 }],
      (row) => Math.abs(row.amount) >= 100 && Math.abs(row.amount) <= 150.5,
    ],
    ['>=', ['documentDate', '>=', lastMonth], (row) => row.documentDate >= lastMonth],
    [
      'rangeByDate',
      ['documentDate', 'rangeByDate', { rangeDown: monthDay(lastMonth, -1, 1), rangeUp: lastMonth }],
      (row) => row.documentDate >= monthDay(lastMonth, -1, 1) && row.documentDate <= lastMonth,
    ],
    ['isnull', ['orderId', 'isnull', ''], (row) => row.orderId === undefined],
  ])('filters by %s, sums what it finds and pages it', async (_, filter, fits) => {
    const all: Row[] = (await history({ sort })).json.history;
    const expected = all.filter(fits);
    const filters = [filter];
    const sums = await history({ filters, summary: [['amount', 'sum']], page: [1, 0] });
    const total = expected.reduce((sum, row) => sum + row.amount, 0);
    expect(sums.json).toEqual({
      count: expected.length,
      summary: [{ amount: (Math.round(total * 100) / 100).toFixed(2) }],
      history: [],
    });
    const second = await history({ filters, sort, page: [2, 10] });
    expect(second.json?.history ?? []).toEqual(expected.slice(10, 20));
    expect((await history({ filters, sort, page: [1000, 10] })).status).toBe(204);
  });

  it('tells whole numbers from decimals and refuses a field and a page that it does not know', async () => {
    const { text } = await history({ page: [1, 3] });
    expect(text).toMatch(/"accountId":\d+,/);
    expect(text).toMatch(/"amountMa":\d+\.\d+,/);
    expect((await history({ filters: [['acountId', '=', '1']] })).status).toBe(400);
    for (const page of [
      [1, 30],
      [2, 3],
    ] as const)
      expect((await history({ page })).status).toBe(400);
  });
});

describe('payments', () => {
  const balance = async (): Promise<number> => (await phone.get('accounts')).json.accounts[0].balance;

  async function order(amount: number, other: object = {}) {
    const { json: saved } = await phone.get('templates');
    const { recipientNrb, recipientName, accountId } = saved.templates[1];
    const paymentDate = (await phone.get('history?page=1,10')).json.history[0].documentDate;
    const body = { orderStatusId: -4, orderType: 1, accountId, recipientName, recipientNrb, amount };
    return phone.post('orders', {
      ...body,
      currencyId: 985,
      paymentDate,
      transferType: 'E',
      title: 'Prezent',
      ...other,
    });
  }

  async function sign({ type, id }: { type: number; id: number }, pin?: string) {
    const path = `authorization/${type}/${id}`;
    const { json } = await phone.post(`${path}/start`, { button: 'signAndRealization' });
    return phone.post(`${path}/finish`, { response: phone.answerTo(json.challenge, pin) });
  }

  it('stand when the connection breaks after the bank has executed them, and only once', async () => {
    const before = await balance();
    const { json: created } = await order(12.5);
    expect((await sign(created.authorization, '000000')).status).toBe(400);
    expect(await balance()).toBe(before);

    bank.fail({ kind: 'cut-after', path: 'authorization/*/finish' });
    await expect(sign(created.authorization)).rejects.toThrow();
    expect(bank.ledger.at(-1)).toMatchObject({ kind: 'orders', action: 'signed', subject: created.id });
    expect(await balance()).toBeCloseTo(before - 12.5, 2);

    const { type, id } = created.authorization;
    expect((await phone.post(`authorization/${type}/${id}/finish`, { response: 'x' })).status).toBe(400);
    expect(await balance()).toBeCloseTo(before - 12.5, 2);
  });

  it('cost what the bank has announced, and set their money aside until their day', async () => {
    const before = (await phone.get('accounts')).json.accounts[0];
    const { json: instant } = await order(10, { transferType: 'X' });
    expect(instant.psd).toBe('Opłata za przelew 5,00 PLN');
    await sign(instant.authorization);
    const { json: later } = await order(100, { paymentDate: '2099-01-02', lockFunds: true });
    await sign(later.authorization);
    const after = (await phone.get('accounts')).json.accounts[0];
    expect(after.balance).toBeCloseTo(before.balance - 15, 2);
    expect(after.availableAmount).toBeCloseTo(before.availableAmount - 115, 2);
  });

  it('are carried out once, however often they were prepared', async () => {
    const { json } = await phone.post('user/set-active-modulo', { modulo: '31207' });
    phone.token = json.authToken;
    const filters: [string, string, unknown][] = [['orderStatusId', '=', 1]];
    const { orderId, amount, packageId } = (await phone.get(`orders?${listQuery({ filters })}`)).json
      .orders[0];
    expect(packageId).toBeNull();
    const prepare = () => phone.post(`orders/${orderId}/prepare`, { action: 'signAndRealization' });
    const [first, second] = [await prepare(), await prepare()];
    const before = await balance();
    expect((await sign(first.json.authorization)).json).toEqual({ status: true });
    expect((await sign(second.json.authorization)).status).toBe(400);
    expect(await balance()).toBeCloseTo(before - amount, 2);
  });

  it('are refused with the status false when the money is gone by then', async () => {
    const most = (await phone.get('accounts')).json.accounts[0].availableAmount;
    const [first, second] = [await order(most - 1), await order(most - 1)];
    expect((await sign(first.json.authorization)).json).toEqual({ status: true });
    expect((await sign(second.json.authorization)).json).toEqual({ status: false });
    expect((await order(most)).status).toBe(400);
    expect(await balance()).toBeGreaterThan(0);
  });
});

describe('a bank with a folder', () => {
  const folder = mkdtempSync(join(tmpdir(), 'bank-'));
  afterEach(() => rmSync(folder, { recursive: true, force: true }));

  it('knows its phones after a restart and keeps its secrets to itself', async () => {
    const first = await startBank({ folder });
    const kept = new BankClient(first);
    await kept.activate();
    await first.close();

    const second = await startBank({ folder });
    const sameClient = Object.assign(new BankClient(second), { ...kept, bank: second });
    expect((await sameClient.logIn()).status).toBe(200);
    expect(second.settings.configurationCertificate).toBe(first.settings.configurationCertificate);
    expect(second.customer.activationCode).not.toBe(first.customer.activationCode);
    await second.close();
    for (const file of readdirSync(folder)) expect(statSync(join(folder, file)).mode & 0o077).toBe(0);
  });

  it('goes on with what a version has kept that knew less of its customers', () => {
    const earlier = new BankState(folder);
    earlier.data.profiles['70412'] = { versions: { orders: 7 } } as unknown as ProfileState;
    earlier.save();
    const kept = new BankState(folder).profile('70412');
    expect(kept).toMatchObject({ versions: { orders: 7 }, notifications: {} });
  });
});
