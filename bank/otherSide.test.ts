import { afterAll, beforeAll, expect, it } from 'vitest';
import { BankClient } from './client.ts';
import { type Bank, startBank } from './index.ts';

let bank: Bank;
let phone: BankClient;

beforeAll(async () => {
  bank = await startBank();
  phone = await BankClient.logIn(bank);
});
afterAll(() => bank.close());

const latestMessage = async () => (await phone.get('mobile-push?page=1,10')).json.results[0];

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

  for (const amount of [31, 32]) bank.receiveMoney({ amount, account: 'savings', title: 'Zwrot' });
  expect((await latestMessage()).message).toContain('31,00 PLN');
  bank.receiveMoney({ amount: 34, account: 'home', title: 'Zwrot' });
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

  const pay = (code: string) => bank.payWithBlik({ code, amount: 40, merchant: 'Sklep' });
  expect(() => pay('12345')).toThrow('No such');
  pay(authorizeCode);
  expect(await latestMessage()).toMatchObject({ title: 'Potwierdź płatność BLIK', message: '40,00 PLN' });
  expect(() => pay(authorizeCode)).toThrow('No such');
  bank.cancelBlikPayment();
  expect(() => bank.cancelBlikPayment()).toThrow('No payment');
});

it("answers the customer's latest message, whoever began the thread", async () => {
  const threads = (await phone.get('bank-messages')).json.bankMessages;
  for (const senderType of [1, 2]) {
    const { bankMessageId } = threads.find(
      (thread: { senderType: number }) => thread.senderType === senderType,
    );
    const path = `bank-messages/${bankMessageId}`;
    await phone.post(path, { bankMessageCategoryId: 0, title: 'ODP.:', content: 'Halo?' });
    bank.answerCustomer('Już!');
    const texts = (await phone.get(path)).json.bankMessages.map(
      ({ content }: { content: string }) => content,
    );
    expect(texts.slice(-2)).toEqual(['Halo?', 'Już!']);
  }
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
