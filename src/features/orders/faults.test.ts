import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { everyFault, failAt, refusedInSuccess, signWhateverFails } from '../../../test/faults.ts';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { fetchExtendedOrder } from '../../api/orders.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { fetchItem } from '../../core/lists/fetchItem.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { send } from '../../core/rest/send.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import { TranslateBloc } from '../../core/translateBloc.ts';
import { preparePackage } from '../packages/preparedPackage.ts';
import type { PackageAction, PaymentAction } from '../payments/paymentTexts.ts';
import { preparePayment } from '../payments/preparedPayment.ts';
import { SigningBloc, SigningDoneState, type SigningSubject } from '../signing/signingBloc.ts';
import { phoneTopUp, topUpOnFile } from '../topUps/phoneTopUp.tsx';
import { domesticTransfer } from '../transfers/domestic/domesticTransfer.tsx';
import { orderKindOf } from '../transfers/transferKinds.tsx';
import { orderOnFile } from './orderOnFile.ts';

let world: World;

beforeAll(async () => {
  world = await openCustomersWorld();
  await blocProvider.get(TranslateBloc).load('pl');
  await world.openProfile('company');
});
afterAll(() => world.close());

type Prepare = (action: PaymentAction & PackageAction) => Promise<{ subject: SigningSubject }>;

const prepareOrder: Prepare = async (action) => {
  const { data } = await send(fetchExtendedOrder(871_003));
  const kind = await orderKindOf(data!)!.load();
  return preparePayment(kind, action, orderOnFile(kind, 871_003));
};

const prepareWholePackage: Prepare = (action) => preparePackage(880_101, action);

const signed = () => world.bank.ledger.filter(({ action }) => action === 'signed').length;

describe.each<[string, string, Prepare]>([
  ['an order', 'orders', prepareOrder],
  ['a package', 'orders-packages', prepareWholePackage],
])('signing %s', (_, resource, prepare) => {
  describe.each([...everyFault, refusedInSuccess])('%s', (_, fault) => {
    it.each([`${resource}/*/prepare`, 'authorization/*/start', 'authorization/*/finish'])(
      'while calling %s: signed once, and taken back once',
      async (path) => {
        const before = signed();
        failAt(world, fault, path);
        const { subject } = await prepare('sign').catch(() => prepare('sign'));
        await signWhateverFails(new SigningBloc(subject), {
          button: 'sign',
          bank: world.bank,
          hasMoved: () => signed() > before,
        });
        expect(signed() - before).toBe(1);
        expect(world.bank.faults).toEqual([]);

        const taking = new SigningBloc((await prepare('revertSign')).subject);
        await taking.press('confirm');
        expect(taking.currentState).toBeInstanceOf(SigningDoneState);
        taking.dispose();
      },
    );
  });
});

it('does not take a colleague for the customer', async () => {
  const { subject } = await prepareOrder('sign');
  const signing = new SigningBloc(subject);
  const { pin } = world.bank.customer;
  const before = signed();
  world.bank.fail({ kind: 'cut-before', path: 'authorization/*/finish' });
  await signing.press('sign');
  await signing.authorize({ pin });
  expect(signing.awaitsOutcome).toBe(true);

  world.bank.colleague.sign(871_003);
  await signing.authorize({ pin });
  expect(signing.currentState).toBeInstanceOf(SigningDoneState);
  expect(signed() - before).toBe(1);
});

it('does not take an answer without a list for a signature', async () => {
  const { subject } = await prepareWholePackage('sign');
  const signing = new SigningBloc(subject);
  const { pin } = world.bank.customer;
  await signing.press('sign');
  world.bank.fail({ kind: 'cut-before', path: 'authorization/*/finish' });
  await signing.authorize({ pin });
  world.bank.fail({ kind: 'answer', json: {}, path: 'orders-packages' });
  await signing.authorize({ pin });
  expect(signing.currentState).not.toBeInstanceOf(SigningDoneState);
  expect(signing.awaitsOutcome).toBe(true);
  signing.dispose();
});

it('shows what somebody else has changed meanwhile', async () => {
  const list = new PagedListBloc(lists.package(880_101));
  await list.loadNextPageIfAllowed();
  const shownStatus = () => list.currentState?.list.items[0]?.status;
  await expect.poll(shownStatus).toBe(1);
  const { subject } = await prepareWholePackage('sign');
  const signing = new SigningBloc(subject);
  await signing.press('sign');
  world.bank.colleague.sign(880_101);
  world.bank.fail({ kind: 'error', status: 400, path: 'authorization/*/finish' });
  await signing.authorize({ pin: world.bank.customer.pin });
  await expect.poll(shownStatus).toBe(2);
  list.dispose();
});

describe('what a colleague has changed since it was listed', () => {
  it('is shown in an order that the customer is about to sign', async () => {
    world.bank.colleague.change(871_002, 777);
    const { summary } = await preparePayment(
      domesticTransfer,
      'sign',
      orderOnFile(domesticTransfer, 871_002),
    );
    expect(summary.amount).toBe(777);
  });

  it('is counted in a package', async () => {
    const listed = await fetchItem(lists.package(880_102), 'packageId', 880_102);
    world.bank.colleague.add(880_102, 800);
    const { correct, wrong, item } = await preparePackage(880_102, 'realization');
    expect({ ...correct, wrong }).toEqual({ count: 3, amount: listed!.amount! + 800, wrong: 0 });
    expect(item.ordersCount).toBe(3);
  });

  it('is shown in the details of an order that is in its package no more', async () => {
    const details = new PagedListBloc(lists.order(871_016));
    await details.loadNextPageIfAllowed();
    const shownPackage = () => details.currentState?.list.items[0]?.packageId;
    await expect.poll(shownPackage).toBe(880_103);
    world.bank.colleague.unpack(880_103);
    await blocProvider.get(RewsService).checkRews();
    await expect.poll(shownPackage).toBe(null);
    details.dispose();
  });

  it.each<[string, number, () => Promise<{ subject: SigningSubject }>]>([
    [
      'an order',
      871_002,
      () => preparePayment(domesticTransfer, 'sign', orderOnFile(domesticTransfer, 871_002)),
    ],
    ['a top-up', 872_001, () => preparePayment(phoneTopUp, 'sign', topUpOnFile(872_001))],
    ['a package', 880_101, () => preparePackage(880_101, 'sign')],
  ])('ends the page that shows %s as it was, and a wrong PIN does not', async (_, id, prepare) => {
    const signing = new SigningBloc((await prepare()).subject);
    const { pin } = world.bank.customer;
    await signing.press('sign');
    await signing.authorize({ pin: `${pin}0` });
    expect(signing.buttons).toContain('sign');
    world.bank.colleague.change(id, 66);
    await signing.authorize({ pin });
    expect(signing.buttons).toEqual([]);
    expect(signing.refusalOf('sign')).toContain('Otwórz ją ponownie');
  });

  it('ends the page on which the customer takes back what has left meanwhile', async () => {
    const order = orderOnFile(domesticTransfer, 871_004);
    const signing = new SigningBloc((await preparePayment(domesticTransfer, 'revertSign', order)).subject);
    world.bank.colleague.send(871_004);
    await signing.press('confirm');
    expect(signing.refusalOf('revertSign')).toContain('Otwórz ją ponownie');
  });
});
