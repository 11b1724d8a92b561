import { firstValueFrom } from 'rxjs';
import { filter } from 'rxjs/operators';
import { afterAll, afterEach, beforeAll, describe, expect, it } from 'vitest';
import type { BlikPayment } from '../../../bank/index.ts';
import { everyFault, failAt } from '../../../test/faults.ts';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { logRecords } from '../../core/log.ts';
import { PushBloc } from '../../core/phone/pushBloc.ts';
import { BlikSettingsBloc } from '../../core/settings/blikSettings.ts';
import { SettingsSavedState } from '../../core/settings/settingsSection.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { confirmWithPin } from '../settings/security/confirmWithPin.ts';
import { BlikBloc } from './blikBloc.ts';
import {
  type BlikCodeState,
  BlikErrorState,
  BlikFinishedState,
  type BlikState,
  BlikToConfirmState,
} from './blikStates.ts';

let world: World;
let blik: BlikBloc;
const pin = () => world.bank.customer.pin;

beforeAll(async () => {
  world = await openCustomersWorld();
  await blocProvider.get(PushBloc).configure();
  const section = blocProvider.get(BlikSettingsBloc);
  await section.switchService((await accountBloc().accounts)[0]!, confirmWithPin(pin()));
  expect(section.currentState).toBeInstanceOf(SettingsSavedState);
});
afterAll(() => world.close());
afterEach(() => {
  blik.dispose();
  world.bank.faults.length = 0;
});

type StateKind<S> = abstract new (...args: never[]) => S;

/** The present state, or the next one, that is one of these. */
const reached = <S extends BlikState>(...kinds: StateKind<S>[]): Promise<S> =>
  firstValueFrom(
    blik.stateStream.pipe(filter((state): state is S => kinds.some((kind) => state instanceof kind))),
  );

const streams = () => world.bank.requests.filter(({ path }) => path === 'mobiles/events/transactions').length;

/** With the line open on which the payment is announced. */
async function showCode(): Promise<string> {
  const before = streams();
  blik = new BlikBloc();
  await blik.generateCode();
  if (blik.currentState instanceof BlikErrorState) await blik.generateCode();
  await expect.poll(streams).toBeGreaterThan(before);
  return (blik.currentState as BlikCodeState).code.authorizeCode!;
}

const shop = { amount: 12, merchant: 'Piekarnia Kłos' };
const paid = () => world.bank.ledger.filter(({ kind }) => kind === 'blik').length;

/** Goes on as a customer would until he reads how the payment ended, and answers that. */
async function confirm(): Promise<BlikFinishedState['payment'] | null> {
  for (let tries = 0; tries < 4; tries++) {
    const state = await reached<BlikState>(BlikToConfirmState, BlikErrorState, BlikFinishedState);
    if (state instanceof BlikFinishedState) return state.payment;
    if (state instanceof BlikErrorState) {
      expect(state.message).toBeTruthy();
      if (!state.paymentId) return null;
      await blik.loadPushTransaction('BLIK_TRANSACTION_CREATED', state.paymentId);
    }
    if (!(state instanceof BlikToConfirmState)) continue;
    const { signing } = state;
    if (!signing.currentState?.proof) await signing.press(signing.buttons[0]!);
    if (signing.currentState?.proof) await signing.authorize({ pin: pin() });
    // In doubt he tries the same again; otherwise the bank's word is on its way.
    if (signing.isUncertain && !signing.doubt) await reached(BlikFinishedState);
  }
  return (await reached(BlikFinishedState)).payment;
}

describe.each(everyFault)('%s', (_, fault) => {
  it.each([
    'mobiles/bliks',
    'mobiles/events/transactions',
    'blik',
    'authorization/*/start',
    'authorization/*/finish',
  ])('while calling %s: a payment with the code is made once, and the customer knows', async (path) => {
    const before = paid();
    failAt(world, fault, path);
    world.bank.payWithBlik({ ...shop, code: await showCode() });
    const isRefused = path === 'blik' && fault.message !== undefined;
    const outcome = isRefused ? { status: 'REJECTED', errorCause: fault.message } : { status: 'CONFIRMED' };
    expect(await confirm()).toMatchObject({ amount: shop.amount, ...outcome });
    expect(paid() - before).toBe(isRefused ? 0 : 1);
  });

  it('while a message is opened: its payment is made once', async () => {
    const code = await showCode();
    blik.dispose();
    const before = paid();
    const { publicTransactionId } = world.bank.payWithBlik({ ...shop, code });
    failAt(world, fault, 'mobiles/transactions/*');
    blik = new BlikBloc();
    await blik.loadPushTransaction('BLIK_TRANSACTION_CREATED', publicTransactionId);
    const payment = await confirm();
    // What the bank refuses is not asked for again.
    const isRefused = fault.message !== undefined;
    expect(payment?.status).toBe(isRefused ? undefined : 'CONFIRMED');
    expect(paid() - before).toBe(isRefused ? 0 : 1);
  });
});

async function open(payment: Partial<BlikPayment> = {}): Promise<BlikToConfirmState> {
  world.bank.payWithBlik({ ...shop, code: await showCode(), ...payment });
  return reached(BlikToConfirmState);
}

it.each<[string, Partial<BlikPayment>, (payment: BlikToConfirmState) => unknown, object]>([
  [
    'cancelled by the shop',
    {},
    () => world.bank.cancelBlikPayment(),
    { status: 'CANCELED', errorCause: 'Sklep anulował płatność.' },
  ],
  ['run out', { time: 500 }, () => {}, { status: 'EXPIRED', errorCause: expect.stringContaining('czas') }],
  [
    'without funds',
    { amount: 10_000_000 },
    () => confirm(),
    { status: 'REJECTED', errorCause: 'Brak środków na rachunku.' },
  ],
  ['refused by the customer', {}, ({ signing }) => signing.reject(), { status: 'REJECTED' }],
  [
    'confirmed on another phone',
    {},
    async ({ payment }) => {
      const shown = blik;
      blik = new BlikBloc();
      await blik.loadPushTransaction('BLIK_TRANSACTION_CREATED', payment.publicTransactionId);
      await confirm();
      blik.dispose();
      blik = shown;
    },
    { status: 'CONFIRMED' },
  ],
])('a payment that was %s says so', async (_, payment, end, outcome) => {
  await end(await open(payment));
  expect(await reached(BlikFinishedState)).toMatchObject({ payment: outcome });
});

it('who rejects after a lost answer reads what the bank has made of it', async () => {
  const { signing } = await open();
  await signing.press(signing.buttons[0]!);
  for (const path of ['authorization/*/finish', 'mobiles/transactions/*', 'blik/*'])
    failAt(world, { kind: 'cut-before' }, path);
  await signing.authorize({ pin: pin() });
  await signing.reject();
  expect(signing.doubt).toContain('Nie wiemy');
  await signing.reject();
  expect(await reached(BlikFinishedState)).toMatchObject({ payment: { status: 'REJECTED' } });
});

it('a payment that the customer has confirmed is never called refused while nobody knows', async () => {
  blik = new BlikBloc();
  world.bank.fail({ kind: 'cut-before', path: 'mobiles/events/*', times: Infinity });
  await blik.generateCode();
  world.bank.payWithBlik({ ...shop, time: 2000 });
  const { signing } = await reached(BlikToConfirmState);
  await signing.press(signing.buttons[0]!);
  world.bank.fail({ kind: 'cut-before', path: 'mobiles/*', times: Infinity });
  failAt(world, { kind: 'cut-after' }, 'authorization/*/finish');
  await signing.authorize({ pin: pin() });
  expect(signing.doubt).toContain('Nie wiemy');
  expect(await reached(BlikFinishedState)).toMatchObject({ payment: { status: 'CREATED' } });
});

it('a code that another phone has replaced serves no more', async () => {
  await showCode();
  world.bank.announce({ event: 'BLIK_CODE_CANCELED', data: { publicTransactionId: null } });
  expect((await reached(BlikErrorState)).message).toContain('na drugim urządzeniu');
});

it('a page that has gone leaves no open line to the bank', async () => {
  await showCode();
  const line = world.bank.requests.findLast(({ path }) => path === 'mobiles/events/transactions')!;
  expect(line.ended).toBeNull();
  blik.dispose();
  await expect.poll(() => line.ended).not.toBeNull();
});

it('neither codes nor what fetches them reach the log', async () => {
  const lines: string[] = [];
  const log = logRecords.subscribe(({ message, error }) => lines.push(`${message} ${error ?? ''}`));
  failAt(world, { kind: 'half' }, 'mobiles/transactions/*');
  const code = await showCode();
  const { publicTransactionId } = world.bank.payWithBlik({ ...shop, code });
  await confirm();
  await blik.loadPushTransaction('BLIK_TRANSACTION_CREATED', publicTransactionId);
  log.unsubscribe();
  const { tokenJwt } = await blocProvider.get(BlikSettingsBloc).value;
  expect(lines.length).toBeGreaterThan(50);
  expect(lines.filter((line) => line.includes(code) || line.includes(tokenJwt!))).toEqual([]);
});
