import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openWorld, type World } from '../../../test/world.ts';
import { BlikSettings, ProductCategorySettings, SettingsValue } from '../../models/settings.ts';
import { ProfileSettingsModel } from '../../models/user.ts';
import { appBloc } from '../appBloc.ts';
import { appContext } from '../appContext.ts';
import { BiometricLoginSettingsBloc } from './biometricSettings.ts';
import { BlikSettingsBloc } from './blikSettings.ts';
import { AuthProfileSettingsBloc, ProductCategorySettingsBloc } from './deviceSettings.ts';
import { SettingsLoadedState, SettingsLoadFailedState, SettingsSaveFailedState } from './settingsSection.ts';

let world: World;

beforeEach(async () => {
  world = await openWorld();
  await appBloc().start({ retries: 0 });
  useProfile('1');
});
afterEach(() => world.close());

function useProfile(currentModulo: string): void {
  appContext().user = new ProfileSettingsModel({ currentModulo });
}

/** What the bank has switched is kept without asking it. */
class SwitchedBlik extends BlikSettingsBloc {
  override store = (value: BlikSettings) => super.store(value);
}

it('a section answers without being loaded, and keeps what is saved for its profile', async () => {
  const section = new ProductCategorySettingsBloc();
  const heard: unknown[] = [];
  section.valueStream.subscribe((value) => heard.push(value.enabled));
  expect(await section.value).toMatchObject({ enabled: false, switcher: true });
  const chosen = new ProductCategorySettings({ enabled: true, switcher: false });
  expect(await section.save(chosen)).toBe(true);
  expect(await new ProductCategorySettingsBloc().value).toEqual(chosen);
  useProfile('2');
  expect(await section.value).toMatchObject({ enabled: false });
  useProfile('1');
  expect(await section.value).toEqual(chosen);
  await expect.poll(() => heard).toEqual([false, true, false, true]);
});

it('one value for all profiles', async () => {
  await new AuthProfileSettingsBloc().save(new SettingsValue({ enabled: false }));
  useProfile('2');
  expect(await new AuthProfileSettingsBloc().value).toMatchObject({ enabled: false });
});

it('a value that the phone does not keep does not hold', async () => {
  const section = new AuthProfileSettingsBloc();
  world.phoneAnswers('write', () => false);
  expect(await section.save(new SettingsValue({ enabled: false }))).toBe(false);
  expect(section.currentState).toMatchObject({ value: { enabled: true }, message: expect.any(String) });
  expect(section.currentState).toBeInstanceOf(SettingsSaveFailedState);
  expect(await section.value).toMatchObject({ enabled: true });
});

it('a section whose load fails holds the default until it is asked again', async () => {
  let isBroken = true;
  world.phoneAnswers('checkBiometryTypes', () =>
    isBroken ? Promise.reject(new Error('broken')) : ['fingerprint', 'x'],
  );
  const section = new BiometricLoginSettingsBloc();
  expect(await section.value).toMatchObject({ enabled: false, biometricTypes: null });
  expect(section.currentState).toBeInstanceOf(SettingsLoadFailedState);
  await expect(section.known(), 'nobody can tell').rejects.toThrow();
  isBroken = false;
  const value = { enabled: false, keyName: 'biometric_login_ec_key', biometricTypes: ['fingerprint'] };
  expect(await section.value).toMatchObject(value);
});

it('whoever shows a section hears of its value some seconds after the phone could not tell it', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
  let isBroken = true;
  let asked = 0;
  world.phoneAnswers('read', () => {
    asked++;
    return isBroken ? Promise.reject(new Error('broken')) : undefined;
  });
  const section = new AuthProfileSettingsBloc();
  const views = Array.from({ length: 3 }, () => section.valueStream.subscribe());
  await expect.poll(() => section.currentState).toBeInstanceOf(SettingsLoadFailedState);
  for (const times of [2, 3, 4]) {
    await vi.advanceTimersByTimeAsync(5000);
    await expect.poll(() => section.currentState).toBeInstanceOf(SettingsLoadFailedState);
    expect(asked, 'once for all who show it').toBe(times);
  }
  isBroken = false;
  await vi.advanceTimersByTimeAsync(5000);
  await expect.poll(() => section.currentState).toBeInstanceOf(SettingsLoadedState);
  for (const view of views) view.unsubscribe();
  vi.useRealTimers();
});

it('what fetches BLIK codes is not lost when the phone cannot read it as the customer changes something', async () => {
  await new SwitchedBlik().store(new BlikSettings({ enabled: true, tokenJwt: 'TOKEN' }));
  let isBroken = true;
  world.phoneAnswers('decryptDataWithAES', () =>
    isBroken ? Promise.reject(new Error('broken')) : undefined,
  );
  const section = new BlikSettingsBloc();
  await section.switchQuickPayment(true, () => Promise.reject(new Error('Nobody asks the bank.')));
  expect(section.currentState).toBeInstanceOf(SettingsSaveFailedState);
  isBroken = false;
  expect(await section.known()).toMatchObject({ enabled: true, tokenJwt: 'TOKEN' });
});

it('the token that fetches BLIK codes is not readable on the phone', async () => {
  const value = new BlikSettings({ enabled: true, tokenJwt: 'secret-token' });
  await new SwitchedBlik().store(value);
  expect(await new BlikSettingsBloc().value).toMatchObject({ tokenJwt: 'secret-token' });
  const file = await readFile(join(world.phone.folder, 'preferences.json'), 'utf8');
  expect(file).toContain('settings_1_BLIK');
  expect(file).not.toContain('secret-token');
});
