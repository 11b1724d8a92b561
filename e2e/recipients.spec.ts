/*
 * Follows recipients from the address book into a payment and out of the book again, and a tax
 * from a saved entry to the bank. `field` finds the text box on the page opened last, and `sign`
 * presses the button that asks for the PIN and types it. The first test runs through one
 * recipient's whole life, so each part needs what the part before has saved. The second compares
 * the order in the bank's ledger with what was chosen in the form.
 */
import type { Page } from '@playwright/test';
import { expect, press, test, typeCode } from './fixtures.ts';

/**
 * `exact` is needed because names are otherwise matched by a part of them, and `last()` takes the
 * latest box in the document if several share a label.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true }).last();

async function sign(page: Page, button: string, pin: string): Promise<void> {
  await press(page, button);
  // Digits typed before the dialog is there would be lost or land elsewhere.
  await page.getByRole('dialog', { name: 'Podaj kod PIN' }).waitFor();
  await typeCode(page, pin);
}

test('somebody new is saved, paid, found again and removed', async ({ page, bank }) => {
  const { pin } = bank.customer;
  await press(page, 'Przelew');
  await press(page, 'Odbiorcy');
  await press(page, 'Dodaj');
  await press(page, 'Krajowy');
  // "Mama" is in the book already, so the form stays open with a message. The friendly name alone
  // is then changed; the other fields must have kept their contents.
  await field(page, 'PRZYJAZNA NAZWA').fill('Mama');
  await field(page, 'NAZWA ODBIORCY').fill('Marek Zieliński');
  await field(page, 'NUMER RACHUNKU').fill('36199000010000000024174417');
  await press(page, 'DALEJ');
  await expect(page.getByText('Masz już odbiorcę o tej nazwie')).toBeVisible();
  await field(page, 'PRZYJAZNA NAZWA').fill('Marek z pracy');
  await press(page, 'DALEJ');
  await sign(page, 'ZAPISZ', pin);

  await press(page, 'ZRÓB PRZELEW');
  // The transfer takes the recipient's full name and not the friendly one, "Marek z pracy".
  await expect(field(page, 'NAZWA ODBIORCY')).toHaveValue('Marek Zieliński');
  await field(page, 'KWOTA').fill('25,50');
  await press(page, 'DALEJ');
  await sign(page, 'PODPISZ I WYŚLIJ', pin);
  await expect(page.getByRole('heading', { name: 'Przelew został wysłany' })).toBeVisible();
  await press(page, 'EKRAN GŁÓWNY');

  await press(page, 'Przelew');
  await expect(page.getByRole('button', { name: 'Odbiorca Marek z pracy' })).toBeAttached();
  await press(page, 'Odbiorcy');
  await page.getByRole('tab', { name: 'Krajowi' }).click();
  // Capitals find "Marek z pracy", so the search ignores case and looks inside the name.
  await field(page, 'Wyszukaj odbiorcę').fill('PRACY');
  await expect(page.getByRole('button', { name: /^Mama/ })).toHaveCount(0);
  await page.getByRole('button', { name: /^Marek z pracy/ }).click();
  await press(page, 'Odbiorca Usuń odbiorcę');
  await press(page, 'USUŃ');
  await expect(page.getByRole('heading', { name: 'Odbiorca został usunięty' })).toBeVisible();
  await press(page, 'LISTA ODBIORCÓW');
  // Waits for a name that must be there before asking for one that must not: a list still empty
  // would pass the second check for nothing.
  await expect(page.getByRole('button', { name: /^Mama/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Marek z pracy/ })).toHaveCount(0);
});

test('a tax is filled in from the address book, and goes to an office where it has to', async ({
  page,
  bank,
}) => {
  await press(page, 'Przelew');
  await press(page, 'Podatkowy');
  await press(page, 'Zapisani odbiorcy');
  await page
    .getByRole('button', { name: /^Podatek PIT-37/ })
    .last()
    .click();
  await expect(field(page, 'IDENTYFIKATOR')).toHaveValue('86041204784');
  await page.getByRole('button', { name: /^ROK/ }).click();
  // The long list of years has to open at the chosen one. Escape then closes it without a change.
  await expect(page.getByRole('option', { selected: true })).toBeInViewport({ ratio: 0.9 });
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: /^SYMBOL FORMULARZA/ }).click();
  // Goes from an income tax form to PCC-3, which needs an office to be chosen.
  await page.getByRole('searchbox').fill('pcc');
  await page.getByRole('menuitemradio', { name: 'PCC-3' }).click();
  await page.getByRole('button', { name: /^URZĄD SKARBOWY/ }).click();
  await page.getByRole('menuitemradio', { name: /Wieliczka/ }).click();
  await field(page, 'KWOTA').fill('40');
  await press(page, 'DALEJ');
  await expect(page.getByText('Urząd Skarbowy Wieliczka').last()).toBeVisible();
  await sign(page, 'PODPISZ I WYŚLIJ', bank.customer.pin);
  await expect(page.getByRole('heading', { name: 'Przelew został wysłany' })).toBeVisible();
  // The newest order counts. The period is null although the form asked for a year before the
  // symbol was changed, and the amount typed as "40" arrives as a number.
  expect(bank.ledger.findLast(({ action }) => action === 'ordered')?.data).toMatchObject({
    orderType: 3,
    usFormSymbol: 'PCC-3',
    usPeriodType: null,
    recipient2: 'Wieliczka',
    amount: 40,
  });
});
