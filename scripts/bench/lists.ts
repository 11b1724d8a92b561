/** Scrolling through a long history, as a finger would fling it. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { build, preview } from 'vite';
import { browserPath } from '../browser.ts';
import type { Measurement } from './measurement.ts';

const rows = 10_000;
const flings = 150;

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** Microseconds for which the thread was really at work. */
  tdur?: number;
  args?: { name?: string };
}

/** The longest work that the page did at one stretch, in milliseconds. Other programs do not count. */
export function longestTask(trace: Buffer): number {
  const { traceEvents } = JSON.parse(trace.toString()) as { traceEvents: TraceEvent[] };
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid} ${tid}`;
  const pages = new Set(
    traceEvents
      .filter(({ name, args }) => name === 'thread_name' && args?.name === 'CrRendererMain')
      .map(threadOf),
  );
  const tasks = traceEvents.filter((event) => event.name === 'RunTask' && pages.has(threadOf(event)));
  return Math.max(...tasks.map(({ tdur }) => tdur ?? 0)) / 1000;
}

export default async function lists(): Promise<Measurement[]> {
  const outDir = mkdtempSync(join(tmpdir(), 'lists-'));
  await build({ logLevel: 'error', build: { outDir, rolldownOptions: { input: 'kit.html' } } });
  const server = await preview({ build: { outDir }, preview: { port: 0 }, logLevel: 'error' });
  const browser = await chromium.launch({ executablePath: browserPath() ?? undefined });
  try {
    const page = await browser.newPage({ viewport: { width: 360, height: 740 }, deviceScaleFactor: 2 });
    await page.goto(`${server.resolvedUrls!.local[0]}kit.html?section=screens&rows=${rows}&page=${rows}`);
    await page.getByText('operacja 1', { exact: false }).first().waitFor();
    await page.waitForTimeout(500);
    await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline'] });
    await page.mouse.move(180, 400);
    for (let fling = 0; fling < flings; fling++) {
      await page.mouse.wheel(0, 200);
      await page.waitForTimeout(16);
    }
    const value = longestTask(await browser.stopTracing());
    return [{ name: `longest frame while a list of ${rows} operations scrolls`, value, unit: 'ms', aim: 50 }];
  } finally {
    await browser.close();
    await server.close();
    rmSync(outDir, { recursive: true });
  }
}
