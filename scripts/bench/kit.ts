/** The kit's busiest views: a long list that is flung, and an amount that is typed. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { build, preview } from 'vite';
import { browserPath } from '../browser.ts';
import { longestFrame } from './frames.ts';
import type { Measurement } from './measurement.ts';

const rows = 10_000;

export async function kit(): Promise<Measurement[]> {
  const outDir = mkdtempSync(join(tmpdir(), 'kit-'));
  await build({ logLevel: 'error', build: { outDir, rolldownOptions: { input: 'kit.html' } } });
  const server = await preview({ build: { outDir }, preview: { port: 0 }, logLevel: 'error' });
  const browser = await chromium.launch({ executablePath: browserPath() ?? undefined });
  try {
    const page = await browser.newPage({ viewport: { width: 360, height: 740 }, deviceScaleFactor: 2 });
    const address = `${server.resolvedUrls!.local[0]}kit.html`;
    await page.goto(`${address}?section=screens&rows=${rows}&page=${rows}`);
    await page.getByText('operacja 1', { exact: false }).first().waitFor();
    await page.waitForTimeout(500);
    const scrolling = await longestFrame(browser, page);
    await page.goto(`${address}?section=textFields`);
    await page.getByRole('textbox', { name: 'KWOTA' }).click();
    const typing = await longestFrame(browser, page, ({ keyboard }) =>
      keyboard.type('1234567,89', { delay: 50 }),
    );
    return [
      {
        name: `longest frame while a list of ${rows} operations scrolls`,
        value: scrolling,
        unit: 'ms',
        aim: 50,
      },
      { name: 'longest frame while an amount is typed', value: typing, unit: 'ms', aim: 16.7 },
    ];
  } finally {
    await browser.close();
    await server.close();
    rmSync(outDir, { recursive: true });
  }
}
