/*
 * Checks how the bank behaves when its `manners` differ from the usual. Each test starts a new
 * bank and logs a client in; `phone` acts as the customer's app, while `bank` changes manners,
 * plays the colleague or the shop, and tells what was paid. Most tests prepare something, sign the
 * authorization they get and then look at the state before and after booking.
 */
import { generateKeyPairSync, sign } from 'node:crypto';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { BankClient, listQuery } from './client.ts';
import { type Bank, startBank } from './index.ts';

let bank: Bank;
let phone: BankClient;

beforeEach(async () => {
  bank = await startBank();
  phone = await BankClient.logIn(bank);
});
// Closing also books what is still held back, so an endless `bookingDelay` leaves nothing waiting.
afterEach(() => bank.close());

/**
 * Only asks for an authorization; nothing is carried out until `phone.carryOut` signs it.
 */
const prepare = (path: string, action: string) => phone.post(`${path}/prepare`, { action });

/** How far an order, a top-up or a package is. */
async function statusOf(path: string): Promise<number> {
  // 'orders/871001' gives the list 'orders' and the id '871001'.
  const [list = '', id] = path.split('/');
  // The lists come under different names, so the last array in the answer is taken, whatever it is
  // called.
  const rows = Object.values((await phone.get(list)).json).findLast(Array.isArray);
  // Relies on the id being the first property of a row.
  const row = rows!.find((one: object) => Object.values(one)[0] === Number(id));
  return row.orderStatusId ?? row.status;
}

// `before` is the status ahead of signing, `sums` are the amounts a booking pays; the package pays
// two.
describe.each([
  { path: 'orders/871001', action: 'signAndRealization', before: 1, sums: [2_416.8] },
  { path: 'mobile-recharges/872001', action: 'signAndRealization', before: 1, sums: [50] },
  { path: 'orders-packages/880102', action: 'realization', before: 3, sums: [850, 850] },
])('$path', ({ path, action, before, sums }) => {
  const id = Number(path.split('/')[1]);
  // Runs after the outer `beforeEach`, so the phone is already logged in.
  beforeEach(() => phone.openCompany());

  // While booking is pending the status stays as it was, or is 102 if the bank shows processing.
  // Booking then ends in 8, or in 9 with nothing paid when there is a refusal.
  it.each([
    { showsProcessing: false, refusal: null, meanwhile: before, after: 8, paid: sums },
    { showsProcessing: true, refusal: null, meanwhile: 102, after: 8, paid: sums },
    { showsProcessing: false, refusal: 'Limit.', meanwhile: before, after: 9, paid: [] },
  ])('is booked once, later: $meanwhile, then $after', async ({ meanwhile, after, paid, ...manners }) => {
    // `Infinity` holds the booking back until `bank.book()`, so the state in between can be
    // examined.
    Object.assign(bank.manners, { ...manners, bookingDelay: Infinity });
    // Both are prepared before either is signed; otherwise the second would be turned down at once
    // and the old authorization could not be tried.
    const [first, second] = [await prepare(path, action), await prepare(path, action)];
    expect((await phone.carryOut(first.json.authorization)).json).toEqual({ status: true });
    expect(await statusOf(path)).toBe(meanwhile);
    // Once accepted, though not yet booked, the item refuses a new preparation and the older
    // authorization with the same code.
    expect((await prepare(path, action)).json.code).toBe(260005);
    expect((await phone.carryOut(second.json.authorization)).json.code).toBe(260005);
    expect(bank.carriedOut(id)).toEqual({ asked: 2, paid: [] });
    bank.book();
    expect(await statusOf(path)).toBe(after);
    expect(bank.carriedOut(id)).toEqual({ asked: 2, paid });
  });

  it.each(['change', 'refuse', 'delete'] as const)(
    'is not sent when a colleague has done this since it was prepared: %s',
    async (decision) => {
      const { json } = await prepare(path, action);
      // The colleague acts between preparing and signing, so the authorization no longer fits the
      // item, and signing it must pay nothing.
      bank.colleague[decision](id, 700);
      expect((await phone.carryOut(json.authorization)).json.message).toMatch(/^W międzyczasie/);
      expect(bank.carriedOut(id).paid).toEqual([]);
    },
  );
});

it('pays what a colleague has made of a package only when it is prepared anew', async () => {
  await phone.openCompany();
  const { json: old } = await prepare('orders-packages/880102', 'realization');
  // The package held 850 and 850. One becomes 700 and 800 is added, so the new preparation counts
  // 3 items and 700 + 850 + 800 = 2350.
  bank.colleague.change(880_102, 700);
  bank.colleague.add(880_102, 800);
  expect((await phone.carryOut(old.authorization)).status).toBe(400);
  const { json } = await prepare('orders-packages/880102', 'realization');
  expect(json).toMatchObject({ correctCount: 3, correctAmount: 2_350 });
  await phone.carryOut(json.authorization);
  expect(bank.carriedOut(880_102).paid).toEqual([700, 850, 800]);
});

it('books by itself when its time has come', async () => {
  await phone.openCompany();
  // Set before signing, and `book` is not called. The status is polled because the booking comes
  // after the answer to the signature.
  bank.manners.bookingDelay = 0.01;
  await phone.carryOut((await prepare('orders/871001', 'signAndRealization')).json.authorization);
  await expect.poll(() => statusOf('orders/871001')).toBe(8);
});

it.each([
  { refusal: null, outcome: 'CONFIRMED', paid: [40] },
  { refusal: 'Limit.', outcome: 'REJECTED', paid: [] },
])('keeps a confirmed BLIK payment open, until it is $outcome', async ({ refusal, outcome, paid }) => {
  const [{ nrb }] = (await phone.get('accounts')).json.accounts;
  const signed = await phone.carryOut((await phone.post('blik/account', { nrb })).json.authorization);
  // The signed answer carries the token that the `/mobiles` calls send as `Authorization`.
  const headers = { Authorization: signed.json.tokenJwt };
  await phone.call('POST', '/mobiles/bliks', { headers });
  const { publicTransactionId } = bank.payWithBlik({ amount: 40, merchant: 'Sklep' });
  const status = async () =>
    (await phone.call('GET', `/mobiles/transactions/${publicTransactionId}`, { headers })).json.status;
  // Set before the payment is confirmed, so that it stays undecided until `bank.book()`.
  Object.assign(bank.manners, { bookingDelay: Infinity, refusal });
  const { authorization } = (await phone.post('blik', { publicTransactionId })).json;
  expect((await phone.carryOut(authorization)).json).toEqual({ status: true });
  // Neither the customer's deletion nor the shop's cancelling may undo a confirmed payment: the
  // status stays 'CREATED' and booking still decides the outcome.
  await phone.call('DELETE', `/restapi/blik/${publicTransactionId}`);
  expect(() => bank.cancelBlikPayment()).toThrow();
  expect(await status()).toBe('CREATED');
  bank.book();
  expect(await status()).toBe(outcome);
  expect(bank.carriedOut(publicTransactionId)).toEqual({ asked: 1, paid });
});

it('asks for the sensor everywhere, and lets go of it with the PIN alone', async () => {
  const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
  const key = publicKey.export({ format: 'der', type: 'spki' }).toString('base64');
  const register = (purpose: string) => phone.post('mobile-signature', { purpose, publicKey: key });
  // This key is registered while the manner is still off, and only then does the bank begin to ask
  // for the sensor.
  await phone.carryOut((await register('transaction_auth')).json.authorization);
  bank.manners.alwaysAsksForSensor = true;

  // Starts an authorization and opens its challenge, but leaves the finish to the caller, who can
  // send the opened text bare or signed.
  const start = async ({ type, id }: { type: number; id: number }) => {
    const path = `authorization/${type}/${id}`;
    const { signType, challenge } = (await phone.post(`${path}/start`, { button: 'signAndRealization' }))
      .json;
    expect(signType).toBe('PO');
    const opened = phone.answerTo(challenge);
    return { opened, finish: (response: string) => phone.post(`${path}/finish`, { response }) };
  };
  const { authorization } = (await register('login')).json;
  const unsigned = await start(authorization);
  // The bare text is refused here even though the challenge was opened correctly; after a new
  // start, the signature made with the private key is accepted.
  expect((await unsigned.finish(unsigned.opened)).status).toBe(400);
  const login = await start(authorization);
  const signature = sign('sha256', Buffer.from(login.opened), privateKey).toString('base64');
  expect((await login.finish(signature)).json).toEqual({ status: true });

  const purpose = 'mobile-signature/purpose/transaction_auth';
  const removal = await start((await phone.post(`${purpose}/prepare`)).json.authorization);
  // Removal also starts with 'PO', yet the opened text is enough without a signature. The 204
  // afterwards shows that no key is left for this purpose.
  expect((await removal.finish(removal.opened)).json).toEqual({ status: true });
  expect((await phone.get(purpose)).status).toBe(204);
});

it('can list all top-ups to who asks for one', async () => {
  await phone.openCompany();
  const filters: [string, string, unknown][] = [['mobileRechargeId', '=', 872_001]];
  // Sends a new request at each call, so the second count is made under the changed manner, with
  // the same filter.
  const count = async () => (await phone.get(`mobile-recharges?${listQuery({ filters })}`)).json.count;
  expect(await count()).toBe(1);
  bank.manners.ignoresTopUpIds = true;
  expect(await count()).toBeGreaterThan(1);
});
