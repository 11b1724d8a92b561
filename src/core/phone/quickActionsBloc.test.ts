import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { openPhone } from '../../../host/phone.ts';
import { installHost } from '../../platform/host.ts';
import { QuickActionsBloc } from './quickActionsBloc.ts';

it('offers what is available, and hears of the shortcut that started the application', async () => {
  const phone = openPhone({ folder: mkdtempSync(join(tmpdir(), 'launcher-')), settings: {} });
  installHost(phone.host());
  phone.chooseShortcut('history');

  const run: string[] = [];
  let isBlikOn: () => Promise<boolean> = async () => true;
  const action = (type: string, isAvailable = async () => true) => ({
    type,
    title: type,
    icon: type,
    isAvailable,
    run: () => run.push(type),
  });
  const bloc = new QuickActionsBloc();
  await bloc.setActions([action('blik', () => isBlikOn()), action('history')]);
  await expect.poll(() => bloc.currentState?.type).toBe('history');
  bloc.currentState?.run();
  expect(run).toEqual(['history']);

  const offered = () => phone.shortcuts.map(({ type }) => type);
  await bloc.refreshActions();
  expect(offered()).toEqual(['blik', 'history']);
  isBlikOn = () => Promise.reject(new Error('The settings are not there.'));
  await expect(bloc.refreshActions()).rejects.toThrow('The settings');
  expect(offered()).toEqual(['blik', 'history']);
  isBlikOn = async () => false;
  await bloc.refreshActions();
  expect(offered()).toEqual(['history']);
  await phone.close();
  rmSync(phone.folder, { recursive: true });
});
