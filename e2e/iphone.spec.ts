import type { Locator } from '@playwright/test';
import { openPhone } from '../host/phone.ts';
import { test as base, expect, press } from './fixtures.ts';

const test = base.extend({
  phone: async ({ folder, bank }, use) => {
    const phone = openPhone({
      folder: `${folder}/phone`,
      settings: { ...bank.settings },
      device: { platform: 'ios' },
    });
    await use(phone);
    await phone.close();
  },
});

test('an iPhone does not zoom into fields, and its keyboard covers neither them nor the next step', async ({
  page,
}) => {
  await expect(page.locator('meta[name=viewport]')).toHaveAttribute('content', /maximum-scale=1$/);
  await press(page, 'Przelewy Krajowy');
  await page.getByRole('textbox', { name: 'TYTUŁEM' }).click();
  // The page stays as large as it was; only this tells how much of it can be seen.
  await page.evaluate(() => {
    Object.defineProperty(visualViewport, 'height', { value: 400 });
    visualViewport!.dispatchEvent(new Event('resize'));
  });
  const endOf = async (control: Locator) => {
    const { y, height } = (await control.boundingBox())!;
    return y + height;
  };
  expect(await endOf(page.locator(':focus'))).toBeLessThan(400);
  const next = page.getByRole('button', { name: 'DALEJ' });
  await next.scrollIntoViewIfNeeded();
  expect(await endOf(next)).toBeLessThan(400);
});
