import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { FastTime } from '../../../test/fastTime.ts';
import { prove } from '../../../test/faults.ts';
import { fillIn } from '../../../test/orders.tsx';
import { openPayersWorld, type World } from '../../../test/world.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { orderOnFile } from '../orders/orderOnFile.ts';
import { preparePackage } from '../packages/preparedPackage.ts';
import {
  SigningBloc,
  type SigningButton,
  SigningDoneState,
  SigningRefusedState,
  type SigningSubject,
} from '../signing/signingBloc.ts';
import { phoneTopUp, topUpOnFile } from '../topUps/phoneTopUp.tsx';
import { domesticTransfer } from '../transfers/domestic/domesticTransfer.tsx';
import { preparePayment } from './preparedPayment.ts';

let world: World;
let signing: SigningBloc;

beforeEach(async () => {
  world = await openPayersWorld();
});
afterEach(async () => {
  signing.dispose();
  await world.close();
});

interface Item {
  name: string;
  open: () => Promise<{ subject: SigningSubject }>;
  button: SigningButton;
  /** What the bank is asked after a lost answer. */
  question: string;
  /** The number of an item that a colleague can change, too. */
  id?: number;
}

async function openCompany(): Promise<void> {
  await world.openProfile('company');
  await accountBloc().load();
}

const items: Item[] = [
  {
    name: 'a new transfer',
    open: () =>
      fillIn(domesticTransfer, {
        'NAZWA ODBIORCY': 'Marek Zieliński',
        'NUMER RACHUNKU': '36199000010000000024174417',
        KWOTA: '20,00',
        TYTUŁEM: 'Za bilety',
      }),
    button: 'signAndRealization',
    question: 'orders/*/extended',
  },
  {
    name: 'a new top-up',
    open: () => fillIn(phoneTopUp, { 'NUMER TELEFONU': '555100312', 'KWOTA DOŁADOWANIA': '5' }),
    button: 'signAndRealization',
    question: 'mobile-recharges',
  },
  {
    name: 'an order on file',
    open: async () => {
      await openCompany();
      return preparePayment(
        domesticTransfer,
        'signAndRealization',
        orderOnFile(domesticTransfer as never, 871_001),
      );
    },
    button: 'signAndRealization',
    question: 'orders/*/extended',
    id: 871_001,
  },
  {
    name: 'a top-up on file',
    open: async () => {
      await openCompany();
      return preparePayment(phoneTopUp, 'signAndRealization', topUpOnFile(872_001));
    },
    button: 'signAndRealization',
    question: 'mobile-recharges',
    id: 872_001,
  },
  {
    name: 'a package',
    open: async () => {
      await openCompany();
      return preparePackage(880_102, 'realization');
    },
    button: 'realization',
    question: 'orders-packages',
    id: 880_102,
  },
];

const decision = /authorization\/.*\/(finish|confirm)$/;

describe.each(items)('$name, whose answer gets lost or says no', ({ open, button, question, id }) => {
  const tryToSend = async () => {
    await signing.press(button);
    if (signing.currentState?.proof) await prove(signing, world.bank.customer.pin);
  };
  const payments = () => world.bank.carriedOut().paid.length;
  const asked = () => world.bank.carriedOut().asked;

  beforeEach(async () => {
    signing = new SigningBloc((await open()).subject);
  });

  it('has been carried out', async () => {
    world.bank.fail({ kind: 'cut-after', path: decision });
    await tryToSend();
    expect(signing.currentState).toBeInstanceOf(SigningDoneState);
    expect(payments()).toBeGreaterThan(0);
    expect(asked()).toBe(1);
  });

  it.each([true, false])('is refused by the bank, and the customer reads why; lost: %s', async (isLost) => {
    world.bank.manners.refusal = 'Brak wystarczających środków.';
    if (isLost) world.bank.fail({ kind: 'cut-after', path: decision });
    await tryToSend();
    expect(signing.currentState).toBeInstanceOf(SigningRefusedState);
    expect(signing.refusalOf('sign')).toContain('odrzucił');
    expect(signing.buttons).toEqual([]);
    expect(signing.awaitsOutcome).toBe(false);
    expect(payments()).toBe(0);
  });

  it('is booked late: a second try neither pays again nor ends the doubt, and the page finds out by itself', async () => {
    const time = FastTime.untilTestEnds();
    world.bank.manners.bookingDelay = Infinity;
    world.bank.fail({ kind: 'cut-after', path: decision });
    world.bank.requests.length = 0;
    await tryToSend();
    expect(signing.doubt).toContain('Nie wiemy');
    // He reads that he should look into his history, which has to follow the bank now.
    await expect.poll(() => world.bank.requests.map(({ path }) => path)).toContain('rews/full');
    await tryToSend();
    expect(signing.doubt).toContain('Nie wiemy');
    expect(signing.currentState).toMatchObject({
      message: expect.stringContaining('została już zatwierdzona'),
    });
    expect(signing.buttons).toEqual([button]);
    expect(payments()).toBe(0);
    world.bank.book();
    const paid = payments();
    while (!(signing.currentState instanceof SigningDoneState)) await time.pass(1);
    expect(payments()).toBe(paid);
  });

  it('is not sent again while nobody answers what became of it', async () => {
    world.bank.fail({ kind: 'cut-before', path: decision });
    const silence = world.bank.fail({ kind: 'error', status: 500, path: question, times: Infinity });
    await tryToSend();
    await tryToSend();
    expect(asked()).toBe(1);
    expect(signing.doubt).toContain('Nie wiemy');
    world.bank.faults.splice(world.bank.faults.indexOf(silence), 1);
    await tryToSend();
    expect(signing.currentState).toBeInstanceOf(SigningDoneState);
    expect(payments()).toBeGreaterThan(0);
  });

  if (id)
    it.each(['refuse', 'delete'] as const)('is %sd by a colleague', async (change) => {
      world.bank.fail({ kind: 'cut-before', path: decision });
      await tryToSend();
      expect(signing.doubt).toContain('Nie wiemy');
      world.bank.colleague[change](id);
      await tryToSend();
      expect(signing.currentState).toBeInstanceOf(SigningRefusedState);
      expect(payments()).toBe(0);
    });
});
