import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { PaymentInternalTransferRequest, sendPaymentRequest } from '../../src/api/orders.ts';
import { appBloc } from '../../src/core/appBloc.ts';
import { AppContext, appContext } from '../../src/core/appContext.ts';
import { blocProvider } from '../../src/core/bloc/blocProvider.ts';
import { dayFromToday } from '../../src/core/dates.ts';
import { RestRequestHooks } from '../../src/core/rest/requestHooks.ts';
import { send } from '../../src/core/rest/send.ts';
import { endEarlierDoubt, findDoubt, findEarlierDoubt, setAway } from '../../src/core/session/doubts.ts';
import { BiometricLoginSettingsBloc } from '../../src/core/settings/biometricSettings.ts';
import { accountBloc } from '../../src/features/accounts/accountBloc.ts';
import { AuthBloc, LoggedInState, LoggedOutState } from '../../src/features/login/authBloc.ts';
import { endSession } from '../../src/features/login/session.ts';
import { SigningBloc } from '../../src/features/signing/signingBloc.ts';
import { host } from '../../src/platform/host.ts';
import { askSensor } from '../../src/ui/pin/biometricPrompt.ts';
import { FastTime } from '../fastTime.ts';
import { prove } from '../faults.ts';
import { openPayersWorld } from '../world.ts';
import { type Change, customer } from './change.ts';

let time: FastTime;
const bank = () => customer.world.bank;

/** The tests of this file share a customer who can confirm changes. */
export function shareCustomer(): void {
  beforeAll(async () => {
    customer.world = await openPayersWorld();
    customer.world.phone.sensor.set('confirm');
    // Nobody looks at a list. Asking for their versions would take a third of the time.
    customer.world.bankAnswers('rews/full', { rews: {} });
    time = new FastTime();
  });
  afterAll(async () => {
    time.stop();
    await customer.world.close();
  });
  beforeEach(() => {
    customer.pins = [bank().customer.pin];
  });
}

async function logIn(): Promise<void> {
  const auth = blocProvider.get(AuthBloc);
  await auth.logout();
  const { enabled, keyName } = await blocProvider.get(BiometricLoginSettingsBloc).value;
  if (enabled) {
    const challenge = (await auth.getChallenge())!;
    await auth.loginWithSignature(await askSensor(keyName!, challenge), challenge);
    expect(auth.currentState).toBeInstanceOf(LoggedInState);
    await auth.logout();
  }
  for (const pin of customer.pins) if (!appContext().loggedIn) await auth.loginWithPin(pin);
  expect(auth.currentState).toBeInstanceOf(LoggedInState);
}

async function pay(): Promise<void> {
  const [account] = await accountBloc().latest();
  const order = new PaymentInternalTransferRequest({
    accountId: account!.accountId,
    recipientName: 'Marek Zieliński',
    recipientNrb: '36199000010000000024174417',
    amount: 1,
    currencyId: account!.currencyId,
    paymentDate: dayFromToday(),
    title: 'Bilety',
  });
  const { data } = await send(sendPaymentRequest('orders', order));
  const signing = new SigningBloc({ authorization: data!.authorization!, whereToLook: 'historię' });
  const paid = bank().carriedOut().paid.length;
  await signing.press('signAndRealization');
  await prove(signing, bank().customer.pin);
  signing.dispose();
  expect(bank().carriedOut().paid).toHaveLength(paid + 1);
}

const decision = /authorization\/.*\/(finish|confirm)$/;

/** The system ends the application before it reads the bank's answer, and the customer starts it anew. */
async function restartDuring(run: () => Promise<unknown>): Promise<void> {
  let isEnding = true;
  const hasActed = new Promise((resolve) => {
    customer.world.phoneAnswers('send', (request) => {
      if (!isEnding || !decision.test(String(request.url))) return undefined;
      isEnding = false;
      resolve(host().call('http', 'send', request));
      return new Promise(() => {});
    });
  });
  void run();
  await hasActed;
  await restart();
}

async function restart(): Promise<void> {
  endSession();
  Object.assign(appContext(), new AppContext());
  blocProvider.get(AuthBloc).addState(new LoggedOutState());
  await appBloc().start({ retries: 0 });
}

type Answer = readonly [fault: 'cut-before' | 'cut-after' | 'restart' | null, bookingDelay: number];
type Next = 'want' | 'wantOther' | null;

/**
 * Lets the answer to a change go wrong, and the customer do what comes next. Afterwards he reads what holds, can log
 * in, and can pay.
 */
export async function check(change: Change, [fault, bookingDelay]: Answer, next: Next, logsInFirst = false) {
  await time.until(change.begin());
  if (fault && fault !== 'restart') bank().fail({ kind: fault, path: decision });
  bank().manners.bookingDelay = bookingDelay;
  await time.until(fault === 'restart' ? restartDuring(change.want) : change.want());
  // What the customer does next may overtake a change that the bank books late.
  bank().manners.bookingDelay = 0;
  await time.pass(1);
  if (logsInFirst) await time.until(logIn());
  if (next) await time.until(change[next]());
  await time.pass(30);

  const isKnown = next !== null || (change.isTold && fault !== 'cut-before');
  const isInDoubt = await time.until(change.isInDoubt());
  if (isKnown) expect(isInDoubt, 'he reads what holds').toBe(false);
  await time.until(logIn());
  await time.until(pay());
}

/** An operation over which the system ends the application: the next start tells of the doubt, and only once. */
async function checkNextStart(change: Change, leave: () => void): Promise<void> {
  await time.until(change.begin());
  bank().manners.bookingDelay = 6;
  await time.until(restartDuring(change.want));
  bank().manners.bookingDelay = 0;
  leave();
  expect(findEarlierDoubt()).toContain('Nie wiemy, czy bank wykonał Twoją ostatnią operację.');
  void endEarlierDoubt(findEarlierDoubt()!);
  await time.until(restart());
  expect(findEarlierDoubt()).toBeNull();

  await time.until(logIn());
  await time.pass(10);
  await time.until(change.begin());
  await time.until(change.want());
  await time.pass(3);
  await time.until(restart());
  expect(findEarlierDoubt(), 'he has read the result').toBeNull();
  expect(await change.isInDoubt()).toBe(false);

  await time.until(logIn());
  await time.until(change.begin());
  void setAway(true);
  await time.until(change.want());
  await time.pass(3);
  await time.until(restart());
  expect(findEarlierDoubt(), 'the result came while he was away').toContain('Nie wiemy');
  leave();
  void endEarlierDoubt(findEarlierDoubt()!);
  void setAway(false);
  await time.until(logIn());
}

/** The bank ends the session in place of carrying a change out: the customer reads of no doubt. */
async function checkEndedSession(change: Change): Promise<void> {
  await time.until(change.begin());
  const told: (string | null)[] = [];
  RestRequestHooks.installErrorHook(async (request) => void told.push(findDoubt(request)));
  bank().fail({ kind: 'error', status: 401, path: decision });
  await time.until(change.want());
  RestRequestHooks.errorHook = null;
  change.leave?.();
  expect(told).toEqual([null]);
}

const answers = {
  'is lost before the bank has the request': ['cut-before', 0],
  'is lost after the bank has acted': ['cut-after', 0],
  'is lost, and the bank acts some seconds later': ['cut-after', 6],
} as const;

const customers = {
  'leaves it': null,
  'tries the same again': 'want',
  'wants another': 'wantOther',
} as const;

/** Every way to lose the answer to each change, with all that the customer may do next. */
export function testLostAnswers(changes: readonly Change[]): void {
  shareCustomer();
  describe.each(changes)('$name', (change) => {
    describe.each(Object.entries(answers))('whose answer %s', (_, answer) => {
      it.each(Object.entries(customers))('and the customer %s', (_, next) => check(change, answer, next));
    });

    it('that the bank refuses because the session has ended is in no doubt', () => checkEndedSession(change));

    const { leave } = change;
    if (leave)
      it('over which the system ends the application is told of once', () => checkNextStart(change, leave));
  });
}
