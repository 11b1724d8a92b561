import type { Page } from '@playwright/test';
import { pointOn, swipe, tapAt, touch } from './finger.ts';
import { expect, orderTransfer, press, test } from './fixtures.ts';

/** Full of what can be pressed, and how the customer comes there. */
const places: Record<string, (page: Page) => Promise<void>> = {
  'a list of countries': async (page) => {
    await press(page, 'Przelew');
    await press(page, 'Zagraniczny');
    await page.getByRole('button', { name: /^KRAJ BANKU/ }).click();
    await page.getByRole('menuitemradio').first().click({ trial: true });
  },
  settings: async (page) => {
    await press(page, 'Więcej');
    await press(page, 'Wygląd aplikacji');
    await page.getByText('Jasny niebieski').click({ trial: true });
    // As it is, the page ends before it is flung.
    await page
      .getByRole('main')
      .last()
      .evaluate(({ style }) => style.setProperty('padding-bottom', '800px'));
  },
};

for (const [place, open] of Object.entries(places))
  test(`a finger that only stops ${place} presses nothing`, async ({ page }) => {
    await open(page);
    await page.setViewportSize({ width: 360, height: 400 });
    const before = await page.locator('body').ariaSnapshot();
    for (const x of [60, 120, 180, 240, 300]) {
      await swipe(page, { x: 180, y: 300 }, { x: 180, y: 160 });
      await touch(page, 'touchStart', [{ x, y: 260 }]);
      await page.waitForTimeout(50);
      await touch(page, 'touchEnd');
      // Some buttons press only after a moment.
      await page.waitForTimeout(200);
      expect(await page.locator('body').ariaSnapshot()).toBe(before);
      // Where it ends, the list would stand before the finger comes.
      await page.evaluate(() => {
        for (const box of document.querySelectorAll('*')) box.scrollTop = 0;
      });
    }
  });

test('a tap counts as soon as the list stands, and on one that scrolls by itself', async ({ page }) => {
  const countries = page.getByRole('menuitemradio');
  await places['a list of countries']!(page);
  await swipe(page, { x: 180, y: 600 }, { x: 180, y: 450 });
  for (let taps = 0; taps < 2; taps++) await tapAt(page, { x: 180, y: 500 });
  await expect(countries).toHaveCount(0);

  await page.getByRole('button', { name: /^KRAJ BANKU/ }).click();
  await countries.last().click({ trial: true });
  await countries.first().evaluate((first) => first.scrollIntoView({ behavior: 'smooth' }));
  await page.waitForTimeout(100);
  await tapAt(page, { x: 180, y: 500 });
  await expect(countries).toHaveCount(0);
});

test('the first tap counts after the page has grown', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 500 });
  await orderTransfer(page, '20');
  const sign = page.getByRole('button', { name: 'PODPISZ I WYŚLIJ' });
  await sign.click({ trial: true });
  await page.setViewportSize({ width: 360, height: 740 });
  // Longer than the button rests after it has moved.
  await page.waitForTimeout(1000);
  await tapAt(page, await pointOn(sign));
  await expect(page.getByRole('dialog', { name: 'Podaj kod PIN' })).toBeVisible();
});
