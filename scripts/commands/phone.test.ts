/*
 * Runs a phone and its control in this process and the command line tool in processes of its own,
 * which learn only the phone's folder. It follows a pushed message from there through the tray to
 * the starting application.
 */
import { execFile } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { expect, it } from 'vitest';
import { openPhone } from '../../host/phone.ts';
import { openControl } from './control.ts';
import { phoneCommands } from './phone.ts';

it('reaches the phone of its folder from the command line, with the key that lies there', async () => {
  const phone = openPhone({ folder: mkdtempSync(join(tmpdir(), 'phone-')), settings: {} });
  const closeControl = await openControl(phone.folder, phone, phoneCommands);
  const file = join(phone.folder, 'control.json');
  // The mask leaves the permission bits, without those for the kind of file.
  expect(statSync(file).mode & 0o777).toBe(0o600);
  const { address } = JSON.parse(readFileSync(file, 'utf8'));
  expect((await fetch(address, { method: 'POST', body: '["back"]' })).status).toBe(403);
  // Must not block: the server that answers the child runs in this process.
  const tell = (...args: string[]) =>
    promisify(execFile)(process.execPath, [
      '--import',
      'tsx',
      'scripts/commands/tell.ts',
      phone.folder,
      ...args,
    ]);

  await tell('push', '{"category":"BLIK"}');
  await tell('tap');
  await expect(tell('push', 'BLIK')).rejects.toMatchObject({ code: 1 });
  const host = phone.host();
  // Listens before `configure` is called, so that the event cannot come too early to be heard.
  const heard = new Promise((resolve) => host.on('push', resolve));
  await host.call('push', 'configure');
  expect(await heard).toEqual({ event: 'onLaunch', message: { category: 'BLIK' } });
  await closeControl();
  await phone.close();
  rmSync(phone.folder, { recursive: true });
});
