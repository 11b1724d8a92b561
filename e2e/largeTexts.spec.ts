import type { Page } from '@playwright/test';
import { expect, openTransfer, press, startWithBlik, test } from './fixtures.ts';

// A phone enlarges the text of its web views; a browser on a computer does so only when it shows a phone's page.
test.use({ isMobile: true });

const enlarge = (page: Page) =>
  page.evaluate(() => document.body.style.setProperty('text-size-adjust', '200%'));

/** Words and sums that go on in the next line. */
const broken = (page: Page) =>
  page.evaluate(() => {
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const found: string[] = [];
    while (texts.nextNode()) {
      const text = texts.currentNode;
      if (text.parentElement!.closest('[inert]') || !text.parentElement!.checkVisibility()) continue;
      for (const { index, 0: word } of text.textContent!.matchAll(/\d[\d\s]*,\d\d(\s[A-Z]{3})?|[^\s/-]+/g)) {
        const range = document.createRange();
        range.setStart(text, index);
        range.setEnd(text, index + word.length);
        const lines = new Set([...range.getClientRects()].map(({ top }) => Math.round(top)));
        if (lines.size > 1) found.push(word);
      }
    }
    return found;
  });

/** Texts that end before their last word. */
const cut = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('body *')]
      .filter((text) => getComputedStyle(text).webkitLineClamp !== 'none')
      .filter(({ scrollHeight, clientHeight }) => scrollHeight > clientHeight + 2)
      .map(({ textContent }) => textContent),
  );

test('with texts twice as large no word breaks, and the customer sees the sum that she signs', async ({
  page,
}) => {
  await enlarge(page);
  await press(page, 'POKAŻ W GRUPACH');
  await page.getByText('Dostępne środki').waitFor();
  expect(await broken(page)).toEqual([]);
  const tile = page.getByRole('button', { name: /^Tallo Web/ });
  await expect(tile).toBeInViewport();
  await page.getByRole('button', { name: /^Konto w euro/ }).scrollIntoViewIfNeeded();
  await expect(tile, 'leaves the products its room').not.toBeInViewport();

  await openTransfer(page);
  const sum = page.getByRole('textbox', { name: 'KWOTA', exact: true });
  await sum.fill('1234567');
  await sum.blur();
  await page.getByText('Kwota przekracza limit').waitFor();
  expect(await broken(page)).toEqual([]);

  await sum.fill('1234,5');
  await press(page, 'DALEJ');
  await press(page, 'PODPISZ I WYŚLIJ');
  const panel = page.getByRole('dialog', { name: 'Podaj kod PIN' });
  await panel.waitFor();
  expect(await broken(page)).toEqual([]);
  const signed = page.getByText('1 234,50');
  await expect(async () => {
    const [inPage, above] = [(await signed.boundingBox())!, (await panel.boundingBox())!];
    expect(inPage.y).toBeGreaterThan(50);
    expect(inPage.y + inPage.height).toBeLessThan(above.y + 10);
  }).toPass();
});

test('with texts twice as large the customer reads whom she has saved, and what she accepts', async ({
  page,
}) => {
  await enlarge(page);
  await press(page, 'Przelew');
  await press(page, 'Odbiorcy');
  await page.getByRole('button', { name: /^Szkoła językowa/ }).waitFor();
  expect(await cut(page)).toEqual([]);
  await press(page, 'Cofnij');
  await press(page, 'Doładowanie telefonu');
  await page.getByText('regulamin doładowań telefonów').waitFor();
  expect(await cut(page)).toEqual([]);
  await press(page, 'Cofnij');
  await press(page, 'Więcej');
  await press(page, 'BLIK');
  await page.getByText('Usługa BLIK').click();
  await press(page, 'DALEJ');
  await expect(page.getByText('Ta zgoda jest wymagana')).toBeInViewport({ ratio: 1 });
});

test('with texts twice as large a BLIK code shows its time, and a payment both its buttons', async ({
  page,
  bank,
}) => {
  await startWithBlik(page, bank.customer.pin);
  await press(page, 'Kod BLIK');
  const code = await page.getByText(/^\d{3} \d{3}$/).innerText();
  await page.setViewportSize({ width: 320, height: 568 });
  await enlarge(page);
  await expect(page.getByRole('timer')).toBeInViewport({ ratio: 1 });
  bank.payWithBlik({ code: code.replace(' ', ''), amount: 129.9, merchant: 'Księgarnia Zakładka' });
  for (const name of ['ODRZUĆ', 'ZATWIERDŹ'])
    await expect(page.getByRole('button', { name })).toBeInViewport({ ratio: 1 });
});

test('who unfolds the phone and folds it again with a list open sees the page as large as before', async ({
  page,
}) => {
  await press(page, 'Historia');
  await press(page, 'Filtry');
  await page.getByRole('button', { name: /^ZAKRES CZASOWY/ }).click();
  await page.getByRole('listbox').waitFor();
  for (const width of [740, 360]) {
    await page.setViewportSize({ width, height: 740 });
    await expect.poll(() => page.evaluate(() => innerWidth)).toBe(width);
  }
});
