/*
 * Checks how orders and packages behave when several people sign, withdraw or send them. The
 * customer acts through the phone's requests, while colleague, partner and customerInWeb act
 * directly on the bank. The tests steer the bank through its manners, then compare the status and
 * actions that the phone reads with the payments that the bank carried out.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { BankClient } from './client.ts';
import { type Bank, startBank } from './index.ts';

let bank: Bank;
let phone: BankClient;

// Each test gets a new bank, since the tests change its manners and spend its orders.
beforeEach(async () => {
  bank = await startBank();
  phone = await BankClient.logIn(bank);
  await phone.openCompany();
});
afterEach(() => bank.close());

/**
 * Does what the phone does for one action: prepare it, then carry out the authorization that the
 * answer holds. A status other than 200 fails the test here.
 */
async function act(path: string, action: string): Promise<void> {
  const { json } = await phone.post(`${path}/prepare`, { action });
  expect((await phone.carryOut(json.authorization)).status).toBe(200);
}

/**
 * Fetched anew on each call, so the checks see the state after the latest step.
 */
const order = async (id: number) => (await phone.get(`orders/${id}/extended`)).json;
const statusOf = async (id: number) => (await order(id)).orderStatusId;
const packageOf = async (id: number) =>
  (await phone.get('orders-packages')).json.ordersPackages.find(
    (one: { packageId: number }) => one.packageId === id,
  );

it('sends what three people have to sign once all three have, whoever sends it', async () => {
  const id = 871_001;
  Object.assign(bank.manners, { signatures: 3, takesSendingEarly: true });
  // Asks for sending with one of three signatures. The order stays at status 2, and nothing is
  // paid yet.
  await act(`orders/${id}`, 'signAndRealization');
  expect(await order(id)).toMatchObject({ orderStatusId: 2, mobileActions: 'revertSign,copy' });
  bank.colleague.sign(id);
  expect(await statusOf(id)).toBe(2);
  // Two of three signatures are not enough for the colleague to send it.
  expect(() => bank.colleague.send(id)).toThrow('Tomasz Wroński cannot');
  bank.partner.sign(id);
  expect(await statusOf(id)).toBe(3);
  // Taking one signature back leaves two of three, so the status falls from 3 to 2 and the
  // customer is offered signing again.
  bank.customerInWeb.unsign(id);
  expect(await order(id)).toMatchObject({ orderStatusId: 2, mobileActions: 'sign,signAndRealization,copy' });
  expect(bank.carriedOut(id).paid).toEqual([]);
  await act(`orders/${id}`, 'signAndRealization');
  expect(bank.carriedOut(id).paid).toEqual([2_416.8]);
});

it.each([
  { isSignedByAll: true, after: 104, paid: [] },
  { isSignedByAll: false, after: 8, paid: [2_416.8] },
])(
  'keeps back what was dated ahead only when all have signed that: $isSignedByAll',
  async ({ isSignedByAll, after, paid }) => {
    const id = 871_001;
    // Dated five days ahead, the order is kept when it is sent instead of being paid, and only
    // such an order can be withdrawn.
    bank.colleague.postpone(id, 5);
    await act(`orders/${id}`, 'signAndRealization');
    // Set after sending, so the two signatures are asked of the withdrawal. Its status goes from
    // 11 unsigned to 12 with one signature and 13 with both.
    bank.manners.signatures = 2;
    bank.colleague.withdraw(id);
    expect(await order(id)).toMatchObject({ orderStatusId: 11, mobileActions: 'sign,copy' });
    await act(`orders/${id}`, 'sign');
    expect(await order(id)).toMatchObject({ orderStatusId: 12, mobileActions: 'revertSign,copy' });
    if (isSignedByAll) {
      bank.colleague.sign(id);
      expect(await order(id)).toMatchObject({
        orderStatusId: 13,
        mobileActions: 'realization,revertSign,copy',
      });
      await act(`orders/${id}`, 'realization');
    }
    // With one signature the withdrawal is incomplete, so the payment goes out and the status is
    // 8; with both, sent before this, it stays at 104.
    bank.payDatedAhead();
    expect(await statusOf(id)).toBe(after);
    expect(bank.carriedOut(id).paid).toEqual(paid);
  },
);

it('pays a transfer dated ahead once when its day comes before a signature is taken back', async () => {
  const id = 871_001;
  bank.colleague.postpone(id, 5);
  await act(`orders/${id}`, 'signAndRealization');
  // Holds the next request back until book() is called, so that the payment overtakes it.
  bank.manners.bookingDelay = Infinity;
  await act(`orders/${id}`, 'revertSign');
  bank.payDatedAhead();
  // The late request now meets an order already paid: it must neither change status 8 nor cause a
  // second payment.
  bank.book();
  expect(await statusOf(id)).toBe(8);
  expect(bank.carriedOut(id).paid).toEqual([2_416.8]);
});

// With one order refused and the other done, the package has status 24 and stays there. With one
// still waiting, the states differ, which gives 107, until booking pays the second and both reach
// 8.
it.each([
  { manners: { refusal: 'Limit.', refusesOne: true }, status: 24, after: 24, paid: 1 },
  { manners: { stopsAt: 'awaitsFunds' }, status: 107, after: 8, paid: 2 },
])('parts the orders of a package: $manners', async ({ manners, status, after, paid }) => {
  Object.assign(bank.manners, manners);
  await act('orders-packages/880102', 'realization');
  expect(await packageOf(880_102)).toMatchObject({ status });
  expect(bank.carriedOut(880_102).paid).toEqual([850]);
  bank.book();
  expect(await packageOf(880_102)).toMatchObject({ status: after });
  expect(bank.carriedOut(880_102).paid).toHaveLength(paid);
});

it('does not tell what it usually tells', async () => {
  bank.manners.leavesOut = ['mobileActions', 'correctAmount'];
  const { json } = await phone.post('orders-packages/880102/prepare', { action: 'realization' });
  // The count is still told when the sum is left out, so the phone has to cope with one lacking
  // the other.
  expect(json).toMatchObject({ correctCount: 2, incorrectAmount: 0 });
  expect(json).not.toHaveProperty('correctAmount');
  for (const item of [await order(871_001), await packageOf(880_102)])
    expect(item).not.toHaveProperty('mobileActions');
});
