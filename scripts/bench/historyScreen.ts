/** Scrolling through 5,000 operations on the real screen, with what is around them. */
import { encode, makeHistory } from '../../bank/index.ts';
import { press } from '../../e2e/fixtures.ts';
import { longestFrame } from './frames.ts';
import type { Measurement } from './measurement.ts';
import { onScreen } from './screen.ts';

const count = 5000;

export const historyScreen = (): Promise<Measurement[]> =>
  onScreen(async ({ browser, page, bank }) => {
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
  });
