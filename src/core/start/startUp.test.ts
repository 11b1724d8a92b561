import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { openWorld, type World } from '../../../test/world.ts';
import { HostError, type HostValues } from '../../platform/host.ts';
import { preferences } from '../../platform/preferences.ts';
import { encodeJson } from '../../registry/json.ts';
import {
  AppStartedState,
  type AppStartFailedState,
  type AppState,
  appBloc,
  SplashLoadingState,
} from '../appBloc.ts';
import { appContext } from '../appContext.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { StorageKey } from '../storage.ts';
import { TranslateBloc } from '../translateBloc.ts';

vi.mock('../timing.ts', async (original) => ({ ...(await original<object>()), delay: async () => {} }));

let world: World;

beforeEach(async () => {
  world = await openWorld();
  await blocProvider.get(TranslateBloc).load('pl');
});
afterEach(() => world.close());

async function start(options?: { reset?: boolean; retries?: number }): Promise<AppState[]> {
  const states: AppState[] = [];
  const held = appBloc().currentState;
  const subscription = appBloc().stateStream.subscribe((state) => {
    if (state !== held) states.push(state);
  });
  await appBloc().start(options);
  await expect.poll(() => states.at(-1)).toBe(appBloc().currentState);
  subscription.unsubscribe();
  return states;
}

const progress = (states: AppState[]) => states.filter((state) => state instanceof SplashLoadingState).length;
const paths = () => world.bank.requests.map(({ path }) => path);

describe('start', () => {
  it('ends after push on a phone that is not activated', async () => {
    const states = await start();
    expect(states.at(-1)).toBeInstanceOf(AppStartedState);
    expect(progress(states)).toBe(5);
    expect([...world.phone.topics].sort()).toEqual(['all', 'developers']);
    expect(world.bank.requests).toEqual([]);
  });

  it('finds the customer again, and asks the bank how to reach it and what he may use', async () => {
    await world.activate();
    const { login, bank } = appContext();
    appContext().forgetCustomer();
    expect(progress(await start())).toBe(10);
    expect(appContext()).toMatchObject({ login, bank, activated: true, started: true });
    expect(appContext().loginStatus).toMatchObject({ numberOfTry: 0, isBlocked: false });
    await expect.poll(paths).toContain('system/mobile');
  });

  const noAddressOf =
    (...names: string[]) =>
    ({ host }: HostValues) =>
      names.includes(String(host)) ? [] : ['10.0.0.1'];
  const broken = () => Promise.reject(new Error('broken'));

  it.each<[string, string, (args: HostValues) => unknown, number, string]>([
    ['a dead network', 'lookup', noAddressOf('public', 'localhost'), 2002, 'public'],
    ['a dead configuration service', 'lookup', noAddressOf('localhost'), 2001, 'localhost'],
    ['a broken resolver', 'lookup', broken, 2000, 'No internet connection.'],
    ['no storage password', 'generateSecurePassword', () => null, 6002, 'Unable to set secure key.'],
    ['a broken key store', 'generateSecurePassword', broken, 6000, 'Unable to set secure key.'],
  ])('names %s after all retries', async (_, method, answer, code, text) => {
    if (method === 'lookup') world.settings.publicHost = 'public';
    let tries = 0;
    world.phoneAnswers(method, (args) => {
      if (args.host !== 'public') tries++;
      return answer(args);
    });
    const state = (await start({ retries: 2 })).at(-1) as AppStartFailedState;
    expect(state).toMatchObject({ code, reset: false, isNoConnection: code < 3000 });
    expect(state.text).toContain(text);
    expect(tries).toBe(3);
  });

  it('starts although the host that only names failures has no address', async () => {
    world.settings.publicHost = 'public';
    world.phoneAnswers('lookup', noAddressOf('public'));
    expect((await start({ retries: 0 })).at(-1)).toBeInstanceOf(AppStartedState);
  });

  it('names a missing setting, and starts once it is there', async () => {
    const { configurationCredential } = world.settings;
    delete world.settings.configurationCredential;
    const [failed] = await start({ retries: 0 });
    expect(failed).toMatchObject({ code: 1000, text: expect.stringContaining('configurationCredential') });
    world.settings.configurationCredential = configurationCredential;
    expect((await start()).at(-1)).toBeInstanceOf(AppStartedState);
  });

  it.each<[string, (host: unknown) => unknown]>([
    ['has no address', (host) => (host === 'localhost' ? [] : undefined)],
    ['is looked up in vain', () => new Promise(() => {})],
  ])('an activated phone does without a configuration service that %s', async (_, lookUp) => {
    await world.activate();
    world.settings.publicHost = '127.0.0.1';
    world.phoneAnswers('lookup', ({ host }) => lookUp(host));
    expect((await start({ retries: 0 })).at(-1)).toBeInstanceOf(AppStartedState);
  });

  it('an activated phone does not wait long for the configuration service, and takes its late answer over', async () => {
    await world.activate();
    const { identifier: bankIdentifier, uri: bankIp, cert: bankCertKeyPem } = appContext().bank!.api!;
    const json = { bankIdentifier, bankIp, bankCertKeyPem, bankLogin: 'new' };
    world.bank.fail({ kind: 'answer', path: 'mobile-banks/47', delay: 5000, json });
    expect((await start({ retries: 0 })).at(-1)).toBeInstanceOf(AppStartedState);
    const login = () => appContext().bank!.api!.login;
    expect(login()).not.toBe('new');
    await expect.poll(login).toBe('new');
  });

  const fail = () => Promise.reject(new HostError('failed', 'The phone could not do this.'));

  it.each<[string, (args: HostValues) => unknown]>([
    ['opens nothing', () => null],
    [
      'fails while others work',
      ({ keyName }) => (keyName === 'CryptoRsaKey.storageCert' ? fail() : undefined),
    ],
  ])('offers to begin anew when the key of the storage %s, and does so', async (_, answer) => {
    await world.activate();
    world.phoneAnswers('decryptDataWithRSAPrivateKey', answer);
    expect((await start({ retries: 0 })).at(-1)).toMatchObject({ code: 6001, reset: true });
    expect((await start({ reset: true })).at(-1)).toBeInstanceOf(AppStartedState);
    expect(appContext()).toMatchObject({ activated: false, login: null });
  });

  it.each([
    ['any key', /./, 6000],
    ['the key of the storage', /storageCert/, 6001],
  ])('keeps the activation when the phone could not use %s for a while', async (_, broken, code) => {
    await world.activate();
    let isBroken = true;
    world.phoneAnswers('decryptDataWithRSAPrivateKey', ({ keyName }) =>
      isBroken && broken.test(String(keyName)) ? fail() : undefined,
    );
    const failure = (await start({ retries: 0 })).at(-1) as AppStartFailedState;
    expect(failure.code).toBe(code);
    isBroken = false;
    await start({ reset: failure.reset });
    expect(appContext()).toMatchObject({ activated: true, login: world.bank.customer.login });
  });

  it.each<[string, HostValues]>([
    [
      'a configuration without a certificate',
      { bankIdentifier: '47', bankIp: 'elsewhere', bankCertKeyPem: 'none' },
    ],
    ['an empty one', {}],
  ])('keeps the way to the bank after %s', async (_, configuration) => {
    await world.activate();
    const bank = encodeJson(appContext().bank);
    world.bankAnswers('mobile-banks/47', configuration);
    await start();
    expect(encodeJson(appContext().bank)).toBe(bank);
    expect(appContext().loginStatus?.features).not.toBeNull();
  });

  it('has the customer activate again when his login was damaged, and keeps nothing of him for the next', async () => {
    await world.activate();
    await world.logIn();
    await preferences.write(`default_${StorageKey.LOGIN}`, 'damaged');
    expect(progress(await start())).toBe(6);
    expect(appContext()).toMatchObject({ activated: false, bank: null });
    const { IS_INIT, BANK, LOGIN, USER, AUTH_TOKEN_STATIC, MOBILE_ID } = StorageKey;
    for (const key of [IS_INIT, BANK, LOGIN, USER, AUTH_TOKEN_STATIC, MOBILE_ID])
      expect([key, await preferences.read(`default_${key}`)]).toEqual([key, null]);
  });
});
