import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { BankClient } from './client.ts';
import { type Bank, startBank } from './index.ts';

const folder = mkdtempSync(join(tmpdir(), 'bank-'));
let bank: Bank;
let phone: BankClient;

beforeAll(async () => {
  bank = await startBank({ folder });
  phone = new BankClient(bank);
  await phone.activate();
  await phone.logIn();
});
afterAll(async () => {
  await bank.close();
  rmSync(folder, { recursive: true });
});

async function tell(...command: string[]): Promise<string> {
  const { address, key } = JSON.parse(readFileSync(join(folder, 'control.json'), 'utf8'));
  const headers = { Authorization: `Bearer ${key}` };
  const answer = await fetch(address, { method: 'POST', headers, body: JSON.stringify(command) });
  return `${answer.ok} ${await answer.text()}`;
}

const latestMessage = async () => (await phone.get('mobile-push?page=1,1')).json.results[0];

it('books money that arrives and tells the phone', async () => {
  const before = (await phone.get('accounts')).json.accounts[1].balance;
  expect(await tell('transfer', '25,50', 'savings', 'Prezent')).toMatch(/^true Oszczędności/);
  expect((await phone.get('accounts')).json.accounts[1].balance).toBeCloseTo(before + 25.5, 2);
  expect((await phone.get('history?page=1,1')).json.history[0]).toMatchObject({
    title: 'Prezent',
    amount: 25.5,
  });
  expect(await latestMessage()).toMatchObject({ title: 'Wpływ na rachunek' });
  expect(await tell('transfer', '-5')).toMatch(/^false The amount/);
  expect(await tell('transfer', '5', 'constructor')).toMatch(/^false The accounts/);
});

it('tells the phone of an account as often as the customer wants', async () => {
  const accountId = (await phone.get('accounts')).json.accounts[1].accountId;
  const entry = {
    accountId,
    enableDiscretion: true,
    enableLoad: false,
    limit: 1,
    dailyLimit: 1,
    resetLimit: true,
  };
  const body = { active: true, channel: 'mobile', accounts: [entry] };
  const { type, id } = (await phone.call('PUT', '/restapi/notifications-operations', { body })).json
    .authorization;
  const path = `authorization/${type}/${id}`;
  const { challenge } = (await phone.post(`${path}/start`, { button: 'signAndRealization' })).json;
  await phone.post(`${path}/finish`, { response: phone.answerTo(challenge) });

  for (const sum of ['31', '32']) await tell('transfer', sum, 'savings');
  expect((await latestMessage()).message).toContain('31,00 PLN');
  await tell('transfer', '34', 'home');
  expect((await latestMessage()).message).toContain('34,00 PLN');
});

it('lets a shop use the code that the phone shows, and no other', async () => {
  const [{ nrb }] = (await phone.get('accounts')).json.accounts;
  const { type, id } = (await phone.post('blik/account', { nrb })).json.authorization;
  const { challenge } = (
    await phone.post(`authorization/${type}/${id}/start`, { button: 'signAndRealization' })
  ).json;
  const signed = await phone.post(`authorization/${type}/${id}/finish`, {
    response: phone.answerTo(challenge),
  });
  const headers = { Authorization: signed.json.tokenJwt };
  const { authorizeCode } = (await phone.call('POST', '/mobiles/bliks', { headers })).json;

  expect(await tell('blik', '12345', '40')).toMatch(/^false No such/);
  expect(await tell('blik', authorizeCode, '40')).toMatch(/^true/);
  expect(await latestMessage()).toMatchObject({ title: 'Potwierdź płatność BLIK', message: '40,00 PLN' });
  expect(await tell('blik', authorizeCode, '40')).toMatch(/^false No such/);
  expect(await tell('blik-cancel')).toMatch(/^true/);
  expect(await tell('blik-cancel')).toMatch(/^false No payment/);
});

it('lets a colleague change what the company has not sent yet', async () => {
  expect(await tell('colleague')).toMatch(/^true 871001 {2}FV 4417, glina szamotowa {2}2\s416,80 PLN\n/);
  expect(await tell('colleague', 'change', '871001', '5,50')).toContain('szamotowa  5,50 PLN\n');
  expect(await tell('colleague', 'delete', '871001')).not.toContain('871001');
  expect(await tell('colleague', 'delete', '871001')).toMatch(/^false Nothing/);
  expect(await tell('colleague', 'add', '871002', '5')).toMatch(/^false 871002 is no package/);
});

it('takes the time that it is told to take', async () => {
  const usual = { ...bank.manners };
  expect(await tell('late', '2.5', 'refuse')).toMatch(/^true/);
  expect(bank.manners).toMatchObject({
    bookingDelay: 2.5,
    showsProcessing: false,
    refusal: expect.any(String),
  });
  await tell('late', '0');
  expect(bank.manners).toEqual(usual);
  expect(await tell('late', 'soon')).toMatch(/^false/);
});

it("answers the customer's latest message, whoever began the thread", async () => {
  const threads = (await phone.get('bank-messages')).json.bankMessages;
  for (const senderType of [1, 2]) {
    const { bankMessageId } = threads.find(
      (thread: { senderType: number }) => thread.senderType === senderType,
    );
    const path = `bank-messages/${bankMessageId}`;
    await phone.post(path, { bankMessageCategoryId: 0, title: 'ODP.:', content: 'Halo?' });
    await tell('answer', 'Już!');
    const texts = (await phone.get(path)).json.bankMessages.map(
      ({ content }: { content: string }) => content,
    );
    expect(texts.slice(-2)).toEqual(['Halo?', 'Już!']);
  }
});

it('makes calls fail as often as told', async () => {
  await tell('fail', 'error', 'path=accounts', 'status=503', 'times=2');
  const statuses = [];
  for (const path of ['history', 'accounts', 'accounts', 'accounts'])
    statuses.push((await phone.get(path)).status);
  expect(statuses).toEqual([200, 503, 503, 200]);
  expect(await tell('fail', 'sometimes')).toMatch(/^false The kinds/);
});

it('lets the customer approve on his phone what he orders in the web banking, while there is time', async () => {
  const [first, second] = [
    bank.orderInWeb({ title: 'Limit', text: 'Nowy limit' }),
    bank.orderInWeb({ title: 'Adres', text: 'Nowy adres', time: 0 }),
  ];
  const details = async (id: number) => (await phone.get(`authorization/30/${id}/details`)).json;
  const decide = (id: number, body: object) => phone.post(`authorization/30/${id}/finish`, body);
  const challengeOf = ({ specification }: { specification: { key: string; value: string }[] }) =>
    specification.find(({ key }) => key === 'challenge')!.value;
  const response = phone.answerTo(challengeOf(await details(first)));
  // Looking again does not spoil the answer.
  await details(first);
  expect((await decide(first, { response })).json).toEqual({ status: true });
  expect((await decide(first, { rejection: true })).json.code).toBe(260005);
  expect((await details(first)).status).toBe('ACCEPTED');
  expect((await details(second)).status).toBe('EXPIRED');
  expect((await decide(second, { rejection: true })).json.code).toBe(260005);
});

it('knows the login codes that a browser shows, and no others', async () => {
  const code = bank.showLoginCode();
  const prepare = (text: string) => phone.post('mobile-qr-login/prepare', { code: text });
  expect((await prepare(code)).json).toMatchObject({ browser: 'Firefox', signType: 'P' });
  expect((await prepare(code.replace(/^./, (digit) => String((Number(digit) + 1) % 10)))).status).toBe(204);
  expect((await prepare(bank.showLoginCode(0))).status).toBe(204);
});
