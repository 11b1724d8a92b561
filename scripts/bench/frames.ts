import type { Browser, Page } from '@playwright/test';

const flings = 150;

/** The longest work that the page does at one stretch while `act` uses it, in milliseconds. */
export async function longestFrame(
  browser: Browser,
  page: Page,
  act: (page: Page) => Promise<void> = scroll,
): Promise<number> {
  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline'] });
  await act(page);
  return longestTask(await browser.stopTracing());
}

/** As a finger flings a list. */
async function scroll(page: Page): Promise<void> {
  await page.mouse.move(180, 400);
  for (let fling = 0; fling < flings; fling++) {
    await page.mouse.wheel(0, 200);
    await page.waitForTimeout(16);
  }
}

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** Microseconds for which the thread was really at work. */
  tdur?: number;
  args?: { name?: string };
}

/** Other programs do not count. */
function longestTask(trace: Buffer): number {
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
