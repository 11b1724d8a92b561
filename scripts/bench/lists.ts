/** Scrolling through a long history, as a finger would fling it. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { build, preview } from 'vite';
import { browserPath } from '../browser.ts';
import type { Measurement } from './measurement.ts';
import { longestFrame } from './scrolling.ts';

const rows = 10_000;

export async function lists(): Promise<Measurement[]> {
  const outDir = mkdtempSync(join(tmpdir(), 'lists-'));
  await build({ logLevel: 'error', build: { outDir, rolldownOptions: { input: 'kit.html' } } });
  const server = await preview({ build: { outDir }, preview: { port: 0 }, logLevel: 'error' });
  const browser = await chromium.launch({ executablePath: browserPath() ?? undefined });
  try {
    const page = await browser.newPage({ viewport: { width: 360, height: 740 }, deviceScaleFactor: 2 });
    await page.goto(`${server.resolvedUrls!.local[0]}kit.html?section=screens&rows=${rows}&page=${rows}`);
    await page.getByText('operacja 1', { exact: false }).first().waitFor();
    await page.waitForTimeout(500);
    const value = await longestFrame(browser, page);
    return [{ name: `longest frame while a list of ${rows} operations scrolls`, value, unit: 'ms', aim: 50 }];
  } finally {
    await browser.close();
    await server.close();
    rmSync(outDir, { recursive: true });
  }
}
