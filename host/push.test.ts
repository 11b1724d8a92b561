import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { BankClient } from '../bank/client.ts';
import { startBank } from '../bank/index.ts';
import { openPhone, type Phone } from './phone.ts';

test('messages of the bank reach the application in front, from the tray, and a phone that was off', async () => {
  const bank = await startBank();
  const options = { folder: mkdtempSync(join(tmpdir(), 'phone-')), settings: bank.settings };
  let phone = openPhone(options);
  const tapNext = async (phone: Phone) => {
    await expect.poll(() => phone.tray).toHaveLength(1);
    phone.tap(phone.tray[0]!);
  };
  const client = new BankClient(bank);
  await client.activate();
  await client.logIn();
  // Asking starts the application.
  const fcmId = await phone.host().call('push', 'getToken');
  await client.call('PUT', '/restapi/mobile-devices/push', { body: { fcmId } });
  await phone.close();

  const company = '31207';
  const first = bank.push({ title: 'Wpływ', body: '20,00 PLN' }, company);
  phone = openPhone(options);
  await tapNext(phone);
  const heard: unknown[] = [];
  phone.host().on('push', (data) => {
    const { event, message } = data as { event: string; message: { data: unknown } };
    heard.push([event, message.data]);
  });
  await phone.host().call('push', 'configure');

  phone.lifecycle('paused');
  bank.push({ title: 'BLIK', body: 'Potwierdź', data: { category: 'BLIK' } });
  await tapNext(phone);
  expect(phone.state).toBe('resumed');
  bank.push({ title: 'BLIK', body: 'Potwierdź', data: { category: 'BLIK' } });
  await expect.poll(() => heard).toHaveLength(3);
  expect(heard).toEqual([
    ['onLaunch', { category: 'NOTIFICATIONS', modulo: company, pushId: String(first) }],
    ['onResume', { category: 'BLIK' }],
    ['onMessage', { category: 'BLIK' }],
  ]);

  const kept = await client.get(`mobile-push/${first}`, { token: client.staticTokens[company] });
  expect(kept.json).toMatchObject({ mobilePushId: first, title: 'Wpływ', message: '20,00 PLN' });
  await phone.close();
  await bank.close();
  rmSync(options.folder, { recursive: true });
});
