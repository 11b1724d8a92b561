import { inspect } from 'node:util';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Fault } from '../../../bank/index.ts';
import { openWorld, type World } from '../../../test/world.ts';
import { appBloc } from '../../core/appBloc.ts';
import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { logRecords } from '../../core/log.ts';
import { appStorage, StorageKey } from '../../core/storage.ts';
import { TranslateBloc } from '../../core/translateBloc.ts';
import {
  ActivationBloc,
  ActivationDoneState,
  type ActivationErrorState,
} from '../activation/activationBloc.ts';
import { AuthBloc, LoggedInState, type LoginErrorState } from './authBloc.ts';

let world: World;
const log: string[] = [];
const secrets = new Set<string>();

beforeAll(async () => {
  logRecords.subscribe(({ message, error }) => log.push(message, error ? inspect(error, { depth: 9 }) : ''));
  world = await openWorld();
  secrets.add(world.bank.customer.pin).add(world.bank.customer.login);
  await blocProvider.get(TranslateBloc).load('pl');
  await appBloc().start({ retries: 0 });
});
afterAll(() => world.close());

/** What can go wrong with a call, and what the customer then reads; `null`: he notices nothing. */
const faults: [string, Fault, string | null][] = [
  ['no connection', { kind: 'refuse' }, 'Problem z połączeniem.'],
  ['cut before the bank acts', { kind: 'cut-before' }, 'Problem z połączeniem.'],
  ['cut after the bank has acted', { kind: 'cut-after' }, 'Problem z połączeniem.'],
  ['half an answer', { kind: 'half' }, 'Problem z połączeniem.'],
  ['a late answer', { kind: 'late', delay: 100 }, null],
  ['maintenance', { kind: 'error', status: 503 }, 'Nie udało się połączyć z usługą.'],
  ['a refusal', { kind: 'error', status: 400, message: 'Zajęte.' }, 'Zajęte.'],
  ['a refusal by code', { kind: 'error', status: 400, errorCode: '77' }, 'Coś poszło nie tak.'],
  ['a page of a proxy', { kind: 'html' }, 'Wystąpił błąd.'],
];

function fail(fault: Fault, path: string): void {
  if (fault.kind !== 'refuse') {
    world.bank.fail({ ...fault, path });
    return;
  }
  // The bank refuses a connection before it knows what for, so this is ordered when the call begins.
  let isOrdered = false;
  world.phoneAnswers('send', ({ url }) => {
    if (!isOrdered && String(url).endsWith(path)) {
      isOrdered = true;
      world.bank.fail({ ...fault });
    }
    return undefined;
  });
}

/** How often the typed PIN was tried since the request with this number. */
const triesSince = (first: number) =>
  world.bank.requests.slice(first).filter(({ path }) => path.endsWith('/response')).length;

async function triesCountedByBank(): Promise<number | null | undefined> {
  await appContext().refreshLoginStatus();
  return appContext().loginStatus?.numberOfTry;
}

it.each(faults)('survives %s', { timeout: 60_000 }, async (_, fault, text) => {
  const { bank } = world;
  const { pin } = bank.customer;

  for (const path of [
    'mobile-banks/47',
    'mobile-devices/register/challenge',
    'mobile-devices/register/response',
  ]) {
    await appStorage.remove(StorageKey.LOGIN);
    appContext().forgetCustomer();
    const code = bank.issueActivationCode();
    secrets.add(code);
    const activation = new ActivationBloc();
    activation.setCode(code);
    fail(fault, path);
    for (const expected of text === null ? [null] : [text, null]) {
      const first = bank.requests.length;
      await activation.activate(pin);
      const state = activation.currentState;
      if (expected === null) expect(state, path).toBeInstanceOf(ActivationDoneState);
      else expect((state as ActivationErrorState).message, path).toContain(expected);
      expect(triesSince(first)).toBeLessThanOrEqual(1);
    }
    expect(appContext()).toMatchObject({ activated: true, login: bank.customer.login });
    for (const token of appContext().authTokenStatic!.values()) secrets.add(token!);
  }

  for (const path of ['auth/login/challenge', 'auth/login/response']) {
    const auth = new AuthBloc();
    fail(fault, path);
    for (const expected of text === null ? [null] : [text, null]) {
      const first = bank.requests.length;
      await auth.loginWithPin(pin);
      const state = auth.currentState;
      if (expected === null) expect(state, path).toBeInstanceOf(LoggedInState);
      else expect((state as LoginErrorState).message, path).toContain(expected);
      expect(triesSince(first)).toBeLessThanOrEqual(1);
      expect(await triesCountedByBank()).toBe(0);
    }
    for (const { token } of bank.sessions) secrets.add(token);
    await auth.logout({ informBank: false });
    // Asked ahead for the next login: the next fault is not for this call.
    await auth.getChallenge();
  }
  expect(bank.faults).toEqual([]);
});

it('never logs a PIN, a code or a token', () => {
  expect(log.length).toBeGreaterThan(1000);
  for (const { path, body } of world.bank.requests)
    if (path.endsWith('/response')) secrets.add(JSON.parse(body).response);
  for (const secret of secrets) expect(log.filter((line) => line.includes(secret))).toEqual([]);
});
