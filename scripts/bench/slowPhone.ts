/** How soon a phone six times slower than this computer answers the taps that matter most. */
import type { Locator, Page } from '@playwright/test';
import { press, typeCode } from '../../e2e/fixtures.ts';
import { filmTap, type Seen } from './film.ts';
import { type Measurement, middleOf } from './measurement.ts';
import { onScreen } from './screen.ts';

const slowness = 6;
const rounds = 5;

/**
 * The time of a work that is always the same, which tells how slow the page really is. The first runs only compile it.
 */
const timeOfWork = (page: Page): Promise<number> =>
  page.evaluate(() => {
    let time = 0;
    for (let run = 0; run < 4; run++) {
      const start = performance.now();
      let sum = 0;
      for (let i = 0; i < 4_000_000; i++) sum += i % 7;
      time = sum > 0 ? performance.now() - start : 0;
    }
    return time;
  });

export const slowPhone = (): Promise<Measurement[]> =>
  onScreen(async ({ page, bank }) => {
    const seen: Record<string, Seen[]> = {};
    const tools = await page.context().newCDPSession(page);
    const button = (name: string | RegExp) => page.getByRole('button', { name }).last();

    async function measure(name: string, tapped: Locator, next: Locator, atTouch = false): Promise<void> {
      await tapped.waitFor();
      await page.waitForTimeout(1000);
      const usual = await timeOfWork(page);
      await tools.send('Emulation.setCPUThrottlingRate', { rate: slowness });
      const before = await timeOfWork(page);
      const { first, still } = await filmTap(page, tapped, atTouch);
      const after = await timeOfWork(page);
      await tools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
      await next.waitFor();
      // The browser does not make the page exactly as slow as it is told.
      const share = slowness / ((before + after) / 2 / usual);
      seen[name] = [...(seen[name] ?? []), { first: first * share, still: still * share }];
    }

    for (let round = 0; round < rounds; round++) {
      await page.reload();
      await press(page, 'ZALOGUJ SIĘ');
      await typeCode(page, bank.customer.pin.slice(0, -1));
      const lastKey = button(bank.customer.pin.at(-1)!);
      await measure('the last digit of the PIN', lastKey, button('Historia'), true);
      // Meanwhile the application loads what may come next.
      await page.waitForTimeout(3000);
      await press(page, 'Historia');
      await measure('an operation', button(/Saldo .* PLN$/), button('Cofnij'));
      await press(page, 'Cofnij');
      await press(page, 'Przelew');
      await measure('"Krajowy"', button(/Krajowy$/), button('DALEJ'));
      await page.getByLabel('NAZWA ODBIORCY').fill('Marek Zieliński');
      await page.getByLabel('NUMER RACHUNKU').fill('36 1990 0001 0000 0000 2417 4417');
      await page.getByRole('textbox', { name: 'KWOTA', exact: true }).fill('12,50');
      await measure('"DALEJ"', button('DALEJ'), button('PODPISZ I WYŚLIJ'));
    }
    const middle = (times: Seen[], which: keyof Seen) => middleOf(times.map((time) => time[which]));
    return Object.entries(seen).flatMap(([name, times]): Measurement[] => [
      {
        name: `${slowness} times slower, ${name}: first change`,
        value: middle(times, 'first'),
        unit: 'ms',
        aim: 100,
      },
      { name: 'the same: standing still', value: middle(times, 'still'), unit: 'ms', aim: 600 },
    ]);
  });
