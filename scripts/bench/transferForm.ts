/** Typing into the longest form, where the sum is written in words at once. */
import { press } from '../../e2e/fixtures.ts';
import { longestFrame } from './frames.ts';
import type { Measurement } from './measurement.ts';
import { onScreen } from './screen.ts';

/**
 * The times come from the page that `onScreen` opens, and the form is filled there but never sent.
 */
export const transferForm = (): Promise<Measurement[]> =>
  onScreen(async ({ browser, page }) => {
    await press(page, 'Przelew');
    await press(page, 'Zagraniczny');
    await page.getByRole('textbox', { name: 'KWOTA', exact: true }).click();
    // A second of rest, so that the work of opening the form does not count among the frames of
    // the typing.
    await page.waitForTimeout(1000);
    // Ten characters, 50 ms apart: about half a second of frames. The keys go to whatever has the
    // focus, hence the click before.
    const value = await longestFrame(browser, page, ({ keyboard }) =>
      keyboard.type('1234567,89', { delay: 50 }),
    );
    return [
      { name: 'longest frame while the sum of a foreign transfer is typed', value, unit: 'ms', aim: 16.7 },
    ];
  });
