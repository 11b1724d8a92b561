/*
 * Tests the change of profile, the blocking of a customer, required updates and maintenance
 * against a simulated bank. Each test begins with a newly opened world and a customer who is
 * logged in. It then sets faults or answers at the bank, runs the real blocs and services, and
 * looks at their states, at the context and at the requests that the bank received. Faults belong
 * after the login in `beforeEach` and before the call that is to meet them.
 */
import { createElement } from 'react';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { openWorld, type World } from '../../test/world.ts';
import { appBloc, ProfileChangedState, ProfileChangeErrorState } from './appBloc.ts';
import { AppContext, appContext } from './appContext.ts';
import { blocProvider } from './bloc/blocProvider.ts';
import { screenNavigator } from './navigation/navigation.ts';
import { FeatureFlagsBloc } from './session/featureFlagsBloc.ts';
import { RewsService } from './session/rewsService.ts';
import { AppUpdateRequired, AppUpdateService } from './start/appUpdateService.ts';
import { MaintenanceBloc } from './start/maintenanceBloc.ts';

let world: World;

beforeEach(async () => {
  world = await openWorld();
  await world.activate();
  await world.logIn();
});
afterEach(async () => {
  // A change of profile starts this service through `loadProfile`, so it is stopped before the
  // world closes.
  blocProvider.get(RewsService).stop();
  await world.close();
});

const otherProfile = () => {
  const { user } = appContext();
  // Relies on a test customer with at least two profiles; with one, `find` would give `undefined`.
  return [...user!.modulo!.keys()].find((key) => key !== user!.currentModulo)!;
};

describe('changeProfile', () => {
  it('goes on with the new token, and loads anew what belongs to a profile', async () => {
    const { authToken } = appContext();
    const modulo = otherProfile();
    // Taken before the change, so that the test can see this instance closed and a new one in its
    // place.
    const features = blocProvider.get(FeatureFlagsBloc);
    // Rejects on purpose: `loadProfile` catches the failure of each load, so the change must still
    // succeed.
    const load = vi.fn(() => Promise.reject(new Error('This feature is broken.')));
    appBloc().addProfileLoad(load);
    await appBloc().changeProfile(modulo);
    expect(appBloc().currentState).toBeInstanceOf(ProfileChangedState);
    expect(appContext().user).toMatchObject({
      currentModulo: modulo,
      name: appContext().user!.modulo!.get(modulo),
    });
    expect(appContext().authToken).not.toBe(authToken);
    expect(features.isClosed).toBe(true);
    // `changeProfile` does not wait for the loads, so the flag may arrive later and is polled.
    await expect.poll(() => blocProvider.get(FeatureFlagsBloc).current.mobileSignatureLogin).toBe(true);
    expect(load).toHaveBeenCalledTimes(1);
    // Not refused under the new profile, which needs the new token to be in the context before the
    // loads begin.
    const asked = world.bank.requests.find(({ path }) => path === 'system/features');
    expect(asked).toMatchObject({ profile: modulo, refused: null });
  });

  // Each row fails before `changeProfile` stores a new token, so token, user and shared blocs must
  // all stay.
  it.each<[string, () => void]>([
    ['refuses', () => world.bank.fail({ kind: 'error', path: 'user/set-active-modulo', status: 400 })],
    ['is not heard', () => world.bank.fail({ kind: 'cut-after', path: 'user/set-active-modulo' })],
    ['gives no token', () => world.bankAnswers('user/set-active-modulo', { authToken: null })],
  ])('leaves everything as it was when the bank %s', async (_, fail) => {
    fail();
    const { authToken, user } = appContext();
    const features = blocProvider.get(FeatureFlagsBloc);
    await appBloc().changeProfile(otherProfile());
    expect(appBloc().currentState).toBeInstanceOf(ProfileChangeErrorState);
    expect(appContext()).toMatchObject({ authToken, user });
    expect(features.isClosed).toBe(false);
    // One more request shows that the old session still works: it goes out for the old profile and
    // is accepted.
    await features.load();
    expect(world.bank.requests.at(-1)).toMatchObject({ profile: user!.currentModulo, refused: null });
  });

  it('gives no token to a customer who logged out meanwhile', async () => {
    const change = appBloc().changeProfile(otherProfile());
    // The change is still under way here. It compares the token in the context with the one it
    // began with, and must not write a new one over `null`.
    appContext().authToken = null;
    await change;
    expect(appContext().authToken).toBeNull();
  });

  it('leaves nothing open that has come for the old profile meanwhile', async () => {
    void screenNavigator.push(createElement('home'));
    const change = appBloc().changeProfile(otherProfile());
    // Pushed during the change, so `popToHome` has to remove it, while the page pushed before the
    // change remains.
    void screenNavigator.push(createElement('news'));
    await change;
    expect(screenNavigator.pages.map(({ element }) => element.type)).toEqual(['home']);
  });

  it('waits for nothing that the customer does not see', async () => {
    const load = vi.fn();
    appBloc().addProfileLoad(load);
    // The status takes a minute to arrive. The change starts that request without waiting for it,
    // so it ends long before.
    world.bank.fail({ kind: 'late', path: 'user/status', delay: 60_000 });
    await appBloc().changeProfile(otherProfile());
    await expect.poll(() => load).toHaveBeenCalledOnce();
  });
});

// The last two columns are the expected count of tries and whether the profile stays. `'kept'` is
// only a truthy mark: `profile && currentModulo` gives the real key for it and `null` for `null`.
// Five tries out of five block the customer, four do not, and a silent or failing bank changes
// nothing.
it.each([
  ['answers 410', () => world.bank.fail({ kind: 'error', path: 'user/status', status: 410 }), 0, null],
  ['counted too many tries', () => world.bankAnswers('user/status', { numberOfTry: 5 }), 5, null],
  ['counted some', () => world.bankAnswers('user/status', { numberOfTry: 4, maxNumberOfTry: 5 }), 4, 'kept'],
  ['is silent', () => world.bank.fail({ kind: 'late', path: 'user/status', delay: 60_000 }), 0, 'kept'],
  ['is down', () => world.bank.fail({ kind: 'error', path: 'user/status', status: 500 }), 0, 'kept'],
])(
  'a customer has an active profile unless he is blocked, also after a restart: the bank %s',
  async (_, answer, numberOfTry, profile) => {
    const { currentModulo } = appContext().user!;
    answer();
    await appContext().refreshLoginStatus();
    expect(appContext().loginStatus).toMatchObject({ numberOfTry, maxNumberOfTry: 5 });
    expect(appContext().user!.currentModulo).toBe(profile && currentModulo);
    // Plays the restart: the shared context object stays the same, but its fields go back to those
    // of a new one.
    Object.assign(appContext(), new AppContext());
    // The bank cannot tell the status now, so whether he is blocked must come from what was kept.
    world.bank.fail({ kind: 'error', path: 'user/status', status: 500 });
    await appBloc().start({ retries: 0 });
    expect(appContext().isBlocked).toBe(profile === null);
  },
);

// 1.5.0 requires nothing and 1.5.1 does. 1.10.0 does too, which shows that the parts are compared
// as numbers, since as text it would sort before 1.5.0. A missing version or the store `kiosk`
// requires nothing.
it.each([
  ['1.5.0', 'google_play', false],
  ['1.5.1', 'google_play', true],
  ['1.10.0', 'google_play', true],
  ['1.5', 'google_play', false],
  [null, 'google_play', false],
  ['9.0.0', 'kiosk', false],
])(
  'with the lowest version %s from %s, an update is required: %s',
  async (minAndroidVersion, store, isRequired) => {
    appContext().settings.BANK_APP_STORE_TYPE = store;
    world.bankAnswers('system/mobile', { minAndroidVersion, minIOSVersion: '1.0.0' });
    const service = new AppUpdateService();
    await service.checkAppUpdate();
    expect(service.currentState instanceof AppUpdateRequired).toBe(isRequired);
  },
);

it('an update is required also when the bank could not tell so at the start', async () => {
  // The two faults are met in turn: the first request fails, and the next one gets the version
  // 2.0.0.
  world.bank.fail({ kind: 'error', path: 'system/mobile', status: 500 });
  world.bank.fail({ kind: 'answer', path: 'system/mobile', json: { minAndroidVersion: '2.0.0' } });
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const service = new AppUpdateService();
  void service.checkAppUpdate();
  // Each poll moves the faked clock on by five seconds, so the pause before the next try passes
  // without real waiting.
  const later = () => vi.advanceTimersByTimeAsync(5000).then(() => service.currentState);
  await expect.poll(later).toBeInstanceOf(AppUpdateRequired);
  vi.useRealTimers();
});

// Status 503 and a refused connection count as maintenance; 404 and a late answer do not.
it.each([
  ['MaintenanceFailedState', { kind: 'error', status: 503 }],
  ['MaintenanceFailedState', { kind: 'refuse' }],
  ['MaintenanceOverState', { kind: 'error', status: 404 }],
  ['MaintenanceOverState', { kind: 'late' }],
] as const)('%s when the bank has this fault: %o', async (state, fault) => {
  const bloc = new MaintenanceBloc();
  await bloc.checkMaintenance();
  // Without a fault the check ends as over, so a failed state further down can only come from the
  // second check.
  expect(String(bloc.currentState)).toBe('State: MaintenanceOverState');
  // What the session loads at the same time uses up faults, too.
  world.bank.fail({ ...fault, times: Number.POSITIVE_INFINITY });
  await bloc.checkMaintenance();
  expect(String(bloc.currentState)).toBe(`State: ${state}`);
});
