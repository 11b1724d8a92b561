/** Scrolling through 5,000 operations on the real screen, with what is around them. */
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { build } from 'vite';
import { encode, makeHistory, startBank } from '../../bank/index.ts';
import { activate, logIn, press } from '../../e2e/fixtures.ts';
import { openPhone } from '../../host/phone.ts';
import { serve } from '../../host/server.ts';
import { browserPath } from '../browser.ts';
import { longestFrame } from './frames.ts';
import type { Measurement } from './measurement.ts';

const count = 5000;

export async function historyScreen(): Promise<Measurement[]> {
  const folder = await mkdtemp(join(tmpdir(), 'bench-'));
  const dist = join(folder, 'dist');
  await build({ logLevel: 'error', build: { outDir: dist } });
  const bank = await startBank();
  const phone = openPhone({ folder: join(folder, 'phone'), settings: { ...bank.settings } });
  const server = await serve(phone, { dist });
  const browser = await chromium.launch({ executablePath: browserPath() ?? undefined });
  try {
    const page = await browser.newPage({ viewport: { width: 360, height: 740 }, deviceScaleFactor: 2 });
    await page.goto(server.url);
    await activate(page, bank);
    await page.reload();
    await logIn(page, bank.customer.pin);

    // All at once: what is measured is scrolling, not loading.
    const json = encode({ count: 10, summary: [], history: makeHistory(count) });
    bank.fail({ kind: 'answer', path: 'history', json, times: Number.POSITIVE_INFINITY });
    await press(page, 'Historia');
    await page
      .getByRole('button', { name: /Saldo .* PLN$/ })
      .first()
      .waitFor();
    await page.waitForTimeout(1000);
    const value = await longestFrame(browser, page);
    return [
      { name: `longest frame while the history's ${count} operations scroll`, value, unit: 'ms', aim: 16.7 },
    ];
  } finally {
    await browser.close();
    await server.close();
    await phone.close();
    await bank.close();
    await rm(folder, { recursive: true });
  }
}
