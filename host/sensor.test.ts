import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { type Browser, chromium, type Page } from '@playwright/test';
import { build } from 'vite';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { browserPath } from '../scripts/browser.ts';
import { openPhone, type Phone } from './phone.ts';
import { type Served, serve } from './server.ts';

const executablePath = browserPath() ?? undefined;
const folder = mkdtempSync(join(tmpdir(), 'phone-'));

const policy =
  "default-src 'none'; script-src 'self'; connect-src 'self'; base-uri 'none'; form-action 'none'; " +
  "require-trusted-types-for 'script'";
const html = `<!doctype html><meta http-equiv="Content-Security-Policy" content="${policy}">
<button>Podpisz</button><output></output><script type="module" src="/page.ts"></script>`;
const script = `
import { connectHost } from ${JSON.stringify(resolve('src/platform/socketHost.ts'))};
const host = await connectHost(location.href);
const channel = 'corvin.plugins/corvin_biometric_auth';
const texts = { dialogTitle: 'Logowanie <b>', localizedReason: 'Potwierdź', fingerprintHint: 'Dotknij czytnika',
  fingerprintSuccess: '', fingerprintNotRecognized: 'Nie rozpoznano', cancelButton: 'Użyj PIN-u' };
await host.call(channel, 'generateECKeyPair',
  { keyName: 'k', keySize: 256, authorizationRequired: true, invalidateIfNewFingerEnrolled: false });
document.querySelector('button').addEventListener('click', async () => {
  const answer = await host.call(channel, 'authenticate', { keyName: 'k', dataToSign: 'x', strong: true, ...texts });
  document.querySelector('output').textContent += answer.authorizationStatus + ' ';
});
document.querySelector('output').textContent = 'ready ';
`;

describe.skipIf(!executablePath)('in a browser', () => {
  let browser: Browser;
  let phone: Phone;
  let served: Served;
  let page: Page;
  beforeAll(async () => {
    writeFileSync(join(folder, 'index.html'), html);
    writeFileSync(join(folder, 'page.ts'), script);
    await build({ root: folder, configFile: false, logLevel: 'error' });
    phone = openPhone({ folder: join(folder, 'phone'), settings: {} });
    served = await serve(phone, { dist: join(folder, 'dist') });
    browser = await chromium.launch({ executablePath });
    page = await browser.newPage();
  });
  afterAll(async () => {
    await browser?.close();
    await served?.close();
    await phone?.close();
    rmSync(folder, { recursive: true });
  });

  const output = async (text: string) => {
    await page.getByText(text, { exact: true }).waitFor();
  };

  test('the sensor asks in its own window, which closes with the answer; a reload connects again', async () => {
    await page.goto(served.url);
    await output('ready');
    await page.reload();
    await output('ready');
    expect(phone.pages.size).toBe(1);
    let said = 'ready';
    for (const [name, status] of [
      ['Przyłóż palec', 'success'],
      ['Przyłóż obcy palec', 'error'],
      ['Użyj PIN-u', 'cancel'],
      [null, 'cancel'],
    ] as const) {
      const opened = page.waitForEvent('popup');
      await page.getByRole('button', { name: 'Podpisz' }).click();
      const sensor = await opened;
      const dialog = sensor.getByRole('dialog', { name: 'Logowanie <b>' });
      await dialog.waitFor();
      const closed = sensor.waitForEvent('close');
      if (name) await dialog.getByRole('button', { name, exact: true }).click();
      else await sensor.close({ runBeforeUnload: true });
      await closed;
      said += ` ${status}`;
      await output(said);
    }
  });
});
