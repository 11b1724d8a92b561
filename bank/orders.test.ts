import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BankClient, listQuery } from './client.ts';
import { addDays, today } from './data/days.ts';
import { type Bank, startBank } from './index.ts';

let bank: Bank;
let phone: BankClient;

beforeEach(async () => {
  bank = await startBank();
  phone = await BankClient.logIn(bank);
});
afterEach(async () => {
  vi.useRealTimers();
  await bank.close();
});

/** Prepares, proves and answers what the bank said while preparing. */
async function act(path: string, action: string) {
  const { json: prepared } = await phone.post(`${path}/prepare`, { action });
  expect((await phone.carryOut(prepared.authorization)).json).toEqual({ status: true });
  return prepared;
}

const order = async (id: number) => (await phone.get(`orders/${id}/extended`)).json;
const packageOf = async (id: number) => {
  const filters: [string, string, unknown][] = [['packageId', '=', String(id)]];
  return (await phone.get(`orders-packages?${listQuery({ filters })}`)).json?.ordersPackages[0];
};
const balance = async () => (await phone.get('accounts')).json.accounts[0].balance;

it('carries out what two people have to sign only when both have signed', async () => {
  await phone.openCompany();
  const id = 871_003;
  const before = await balance();
  expect((await order(id)).mobileActions).toBe('sign,copy');
  await act(`orders/${id}`, 'sign');
  expect(await order(id)).toMatchObject({ orderStatusId: 2, mobileActions: 'revertSign,copy' });
  expect((await phone.post(`orders/${id}/prepare`, { action: 'realization' })).status).toBe(400);

  bank.colleague.sign(id);
  expect(await order(id)).toMatchObject({ orderStatusId: 3, mobileActions: 'realization,revertSign,copy' });
  expect(await balance()).toBe(before);
  await act(`orders/${id}`, 'realization');
  expect(await order(id)).toMatchObject({ orderStatusId: 8, mobileActions: 'copy' });
  expect(await balance()).toBeCloseTo(before - 8_240, 2);
});

it('says which orders of a package cannot be carried out, and refuses only those', async () => {
  await phone.openCompany();
  const id = 880_101;
  const before = await balance();
  const checked = await act(`orders-packages/${id}`, 'sign');
  expect(checked).toMatchObject({ correctCount: 6, incorrectCount: 3, signStepsLeft: 2, allowAction: true });
  const reasons: string[] = Object.values(checked.incorrect);
  expect(new Set(reasons).size).toBe(3);
  expect(await packageOf(id)).toMatchObject({
    statusName: 'niepełny podpis',
    mobileActions: 'revertSign,unpack',
  });
  const { correctAmount } = checked;
  for (const action of ['revertSign', 'sign'])
    expect(await act(`orders-packages/${id}`, action)).toMatchObject({ correctCount: 6, correctAmount });

  bank.colleague.sign(id);
  await act(`orders-packages/${id}`, 'realization');
  expect(await packageOf(id)).toMatchObject({
    status: 24,
    statusName: 'częściowo zrealizowana',
    mobileActions: '',
  });
  expect(await balance()).toBeCloseTo(before - checked.correctAmount, 2);
  const [refused] = Object.keys(checked.incorrect);
  expect((await order(Number(refused))).rejectionReason).toBe(reasons[0]);
});

it('still pays on the next day what nobody has signed in time', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 86_400_000 });
  await phone.logIn();
  await phone.openCompany();
  expect(await act('orders-packages/880101', 'sign')).toMatchObject({ correctCount: 6, incorrectCount: 3 });
});

it('lets go of the orders of a package that is unpacked', async () => {
  await phone.openCompany();
  expect((await order(871_014)).mobileActions).toBe('copy');
  await act('orders-packages/880102', 'unpack');
  expect(await packageOf(880_102)).toBeUndefined();
  expect(await order(871_014)).toMatchObject({
    packageId: null,
    mobileActions: 'sign,signAndRealization,copy',
  });
});

it('takes back a transfer dated ahead, and sends it when it is signed again', async () => {
  const id = 870_001;
  expect(await order(id)).toMatchObject({ orderStatusId: 4, paymentDate: addDays(today(), 4) });
  await act(`orders/${id}`, 'revertSign');
  expect(await order(id)).toMatchObject({ orderStatusId: 104, mobileActions: 'signAndRealization,copy' });
  await act(`orders/${id}`, 'signAndRealization');
  expect(await order(id)).toMatchObject({ orderStatusId: 4, mobileActions: 'revertSign,copy' });
});

it('lets a company decide on a phone top-up until it is paid', async () => {
  await phone.openCompany();
  const [echo, iskra] = [872_001, 872_002];
  const topUp = async (id: number) => {
    const { mobileRecharges } = (await phone.get('mobile-recharges')).json;
    return mobileRecharges.find((one: { mobileRechargeId: number }) => one.mobileRechargeId === id);
  };
  await act(`mobile-recharges/${echo}`, 'sign');
  expect(await topUp(echo)).toMatchObject({ orderStatusId: 3, mobileActions: 'realization,revertSign,copy' });
  await act(`mobile-recharges/${echo}`, 'revertSign');
  const before = await balance();
  await act(`mobile-recharges/${echo}`, 'signAndRealization');
  expect(await topUp(echo)).toMatchObject({ orderStatusId: 8, mobileActions: 'copy' });
  expect(await balance()).toBeCloseTo(before - 50, 2);

  expect((await topUp(iskra)).mobileActions).toBe('editAgreements,copy,delete');
  const consents = { referenceType: 8, referenceId: iskra, agreedId: [212], notAgreedId: [] };
  await phone.call('PUT', '/restapi/regulations/put', { body: consents });
  expect((await topUp(iskra)).mobileActions).toBe('sign,signAndRealization,copy,delete');
  await act(`mobile-recharges/${iskra}`, 'delete');
  expect(await topUp(iskra)).toMatchObject({ status: 'usunięte', mobileActions: 'copy' });
});
