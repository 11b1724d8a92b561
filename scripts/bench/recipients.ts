/** An address book of 5,000 recipients: until it shows, and while the customer looks for one of them. */
import { encode, makeRecipients } from '../../bank/index.ts';
import { longestFrame } from './frames.ts';
import type { Measurement } from './measurement.ts';
import { onScreen } from './screen.ts';

const count = 5000;

export const recipients = (): Promise<Measurement[]> =>
  onScreen(async ({ browser, page, bank }) => {
    const json = encode({ count, summary: [], templates: makeRecipients(count) });
    bank.fail({ kind: 'answer', path: 'templates', json, times: Number.POSITIVE_INFINITY });
    await page.getByRole('button', { name: 'Przelew', exact: true }).click();
    await page.getByRole('button', { name: 'Odbiorcy', exact: true }).click();
    const search = page.getByRole('textbox', { name: 'Wyszukaj odbiorcę' });
    await page.getByRole('button', { name: /^Mama 2 / }).waitFor();
    await page.waitForTimeout(1000);
    const value = await longestFrame(browser, page, async () => {
      await search.pressSequentially('michał 44', { delay: 60 });
      for (let left = 9; left > 0; left--) await search.press('Backspace', { delay: 60 });
    });
    return [{ name: `longest frame while ${count} recipients are searched`, value, unit: 'ms', aim: 16.7 }];
  });
