import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { firstValueFrom } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { openPhone } from '../../../host/phone.ts';
import { HostError, installHost } from '../../platform/host.ts';
import { appContext } from '../appContext.ts';
import type { PushMessageState } from './pushBloc.ts';
import { PushBloc, parsePushData } from './pushBloc.ts';
import { QuickActionsBloc } from './quickActionsBloc.ts';

it.each([
  [
    { data: { category: 'BLIK', n: 1 } },
    [
      ['category', 'BLIK'],
      ['n', 1],
    ],
  ],
  [
    { data: '{"category":"BLIK","n":1}' },
    [
      ['category', 'BLIK'],
      ['n', 1],
    ],
  ],
  [{ extras: { n: 1 }, title: 'x' }, [['n', 1]]],
  [{ n: 1 }, [['n', 1]]],
])('finds what the bank sent in %o', (message, entries) => {
  expect([...parsePushData(message)]).toEqual(entries);
});

it.each([{ data: 5 }, { data: [1] }, { data: '[1]' }, { data: 'no JSON' }])('refuses %o', (message) => {
  expect(() => parsePushData(message)).toThrow();
});

const open = (device = {}) => {
  const phone = openPhone({ folder: mkdtempSync(join(tmpdir(), 'push-')), settings: {}, device });
  appContext().settings = { BANK_APP_STORE_TYPE: 'google_play' } as never;
  return phone;
};

it('hears the message that started the application, and passes over one that it cannot read', async () => {
  const phone = open();
  phone.push({ data: { category: 'NOTIFICATIONS', pushId: '7' } });
  phone.tap(phone.tray[0]!);
  installHost(phone.host());
  const bloc = new PushBloc();
  const heard: unknown[] = [];
  bloc.stateStream.subscribe((state) => {
    const { event, category } = state as PushMessageState;
    heard.push([event, category]);
  });
  await bloc.start();
  expect([bloc.provider, typeof (await bloc.findToken())]).toEqual(['GMS', 'string']);
  await bloc.configure();
  phone.push({ data: { category: 7 } });
  phone.push({ data: '{}' });
  await expect
    .poll(() => heard)
    .toEqual([
      ['onLaunch', 'NOTIFICATIONS'],
      ['onMessage', null],
    ]);
  await phone.close();
  rmSync(phone.folder, { recursive: true });
});

it('hears messages and shortcuts once the phone does what it could not do at the start', async () => {
  const phone = open();
  const host = phone.host();
  let isBusy = true;
  installHost({
    on: host.on.bind(host),
    call: async (...call) => (isBusy ? Promise.reject(new HostError('failed', 'Busy.')) : host.call(...call)),
  });
  vi.useFakeTimers();
  const bloc = new PushBloc();
  await bloc.start();
  void bloc.configure();
  void bloc.subscribe('all');
  const shortcuts = new QuickActionsBloc();
  const history = {
    type: 'history',
    title: 'Historia',
    icon: 'clock',
    isAvailable: async () => true,
    run() {},
  };
  void shortcuts.setActions([history]);
  await vi.advanceTimersByTimeAsync(4000);
  isBusy = false;
  await vi.advanceTimersByTimeAsync(1000);
  expect(await bloc.findToken()).not.toBeNull();
  vi.useRealTimers();
  const heard = firstValueFrom(bloc.stateStream);
  phone.push({ data: { category: 'NOTIFICATIONS' } });
  expect(await heard).toMatchObject({ category: 'NOTIFICATIONS' });
  expect([...phone.topics]).toEqual(['all']);
  phone.chooseShortcut('history');
  await expect.poll(() => shortcuts.currentState?.type).toBe('history');
  await phone.close();
  rmSync(phone.folder, { recursive: true });
});

it('starts without push on a phone that has no services for it', async () => {
  const phone = open({ googleServices: false, huaweiServices: true });
  installHost(phone.host());
  const bloc = new PushBloc();
  await bloc.start();
  expect([bloc.provider, await bloc.findToken()]).toEqual([null, null]);
  await phone.close();
  rmSync(phone.folder, { recursive: true });
});
