import type { Page } from '@playwright/test';
import type { Phone } from '../host/phone.ts';
import { expect, logIn, mainMenu, press, test } from './fixtures.ts';

/** What the browser tells when something on the page has moved, but for scrolling. */
interface LayoutShift {
  /** Whether the customer has touched something half a second ago or later. */
  hadRecentInput: boolean;
  sources: { node: Node | null; previousRect: DOMRect; currentRect: DOMRect }[];
}

declare const noteShift: (shift: string) => void;

/** Pixels by which something has to move for a finger to miss it. */
const leastShift = 20;

/** Names all that moves without the customer's doing, from the next load of the page on. */
async function watchShifts(page: Page): Promise<string[]> {
  const shifts: string[] = [];
  await page.exposeFunction('noteShift', (shift: string) => shifts.push(shift));
  await page.addInitScript((least) => {
    const observer = new PerformanceObserver((list) => {
      for (const { hadRecentInput, sources } of list.getEntries() as unknown as LayoutShift[]) {
        if (hadRecentInput) continue;
        for (const { node, previousRect: from, currentRect: to } of sources) {
          // Grey rows have no text, and nobody taps what was or is out of sight.
          const text = node?.textContent?.trim();
          const isSeen = text && from.width > 0 && to.width > 0;
          const [right, down] = [to.x - from.x, to.y - from.y];
          if (isSeen && Math.hypot(right, down) >= least)
            noteShift(`"${text.slice(0, 60)}" moved by ${Math.round(right)}, ${Math.round(down)}`);
        }
      }
    });
    observer.observe({ type: 'layout-shift', buffered: true });
  }, leastShift);
  return shifts;
}

/** From now on each answer of the bank takes its time. The returned function waits until nothing more is asked. */
function slowDown(phone: Phone): () => Promise<void> {
  const run = phone.run.bind(phone);
  let underWay = 0;
  let last = 0;
  phone.run = async (channel, method, args, call) => {
    if (method !== 'send') return run(channel, method, args, call);
    underWay++;
    // By then nothing that moves counts as the doing of the customer's tap.
    await new Promise((resolve) => setTimeout(resolve, 700));
    try {
      return await run(channel, method, args, call);
    } finally {
      underWay--;
      last = Date.now();
    }
  };
  return async () => {
    last = Date.now();
    await expect.poll(() => underWay === 0 && Date.now() - last > 300).toBe(true);
  };
}

test.use({ start: 'activated' });

for (const tab of ['Przelew', 'Więcej'])
  test(`nothing that "${tab}" leads to moves away from a finger while the bank takes its time`, async ({
    page,
    phone,
    bank,
  }) => {
    test.slow();
    const shifts = await watchShifts(page);
    const allAnswered = slowDown(phone);
    await page.reload();
    await logIn(page, bank.customer.pin);
    await allAnswered();
    await press(page, tab);
    // The tiles of recipients lead to the same forms as the menu.
    const entries = page
      .getByRole('main', { name: tab })
      .getByRole('button')
      .filter({ hasNotText: /^Odbiorca/ });
    await entries.first().waitFor();
    await allAnswered();

    for (const entry of await entries.all()) {
      await entry.click();
      await expect(mainMenu(page)).toBeHidden();
      await allAnswered();
      const item = page.getByRole('main').getByRole('button', { name: /,\d\d PLN/ });
      if (await item.first().isVisible()) {
        await item.first().click();
        await allAnswered();
      }
      await expect(async () => {
        await phone.pressBack();
        await expect(mainMenu(page)).toBeVisible({ timeout: 500 });
      }).toPass();
    }
    expect(shifts).toEqual([]);
  });
