/*
 * Walks from the grouped accounts to cards, deposits and loans, and from there to their details,
 * histories and documents. `openKind` pages to the wanted kind, `openRow` enters a product or one
 * of its entries, and `goBackTwice` returns two pages. Files that the application opens pile up in
 * `phone.outside.opened`, so `expectDocuments` is always given the full list since the start of
 * the test.
 */
import { basename } from 'node:path';
import type { Page } from '@playwright/test';
import type { Phone } from '../host/phone.ts';
import { expect, holdBack, press, test } from './fixtures.ts';

/**
 * The order is that of the pages after the accounts; `openKind` counts its steps from it.
 */
const kinds = ['Karty kredytowe', 'Lokaty', 'Kredyty'] as const;

/** From the accounts to the products of another kind, one page after the other. */
async function openKind(page: Page, kind: (typeof kinds)[number]): Promise<void> {
  // For "Kredyty", at index 2, the slice holds three names and the button is pressed three times.
  // Waiting until the heading is wholly in view keeps the next press from falling into a page that
  // is still moving.
  for (const name of kinds.slice(0, kinds.indexOf(kind) + 1)) {
    await press(page, 'Następny rodzaj produktów');
    await expect(page.getByRole('heading', { name, exact: true, level: 2 })).toBeInViewport({ ratio: 1 });
  }
}

const openRow = (page: Page, name: RegExp) => page.getByRole('button', { name }).first().click();

/** The second tap comes once the page has gone: a quicker one counts for nothing. */
async function goBackTwice(page: Page): Promise<void> {
  // A locator is looked up anew at each use. After the first step back `title` therefore means the
  // heading that is last by then, and its text differs from the one remembered in `left`.
  const title = page.getByRole('heading', { level: 1 }).last();
  const left = await title.innerText();
  await press(page, 'Cofnij');
  await expect(title).not.toHaveText(left);
  await press(page, 'Cofnij');
}

/**
 * Directories are dropped, but order and repetition count: the same file opened twice has to be
 * named twice.
 */
const expectDocuments = (phone: Phone, ...names: string[]) =>
  expect.poll(() => phone.outside.opened.map((file) => basename(file))).toEqual(names);

test.beforeEach(({ page }) => press(page, 'POKAŻ W GRUPACH'));

test('a credit card: what was bought where, and a statement on paper', async ({ page, phone }) => {
  await openKind(page, 'Karty kredytowe');
  await openRow(page, /^Karta kredytowa Limit karty/);
  await expect(page.getByRole('main').last()).toContainText(/12 000,00\s*PLN\s*Limit karty/);
  await press(page, 'Karta Historia');
  await press(page, 'Filtry');
  await page.getByRole('textbox', { name: 'NAZWA ODBIORCY/NADAWCY' }).fill('meble');
  await press(page, 'ZASTOSUJ FILTRY');
  await expect(page.getByRole('button', { name: 'Filtry, włączone: 1' })).toBeVisible();
  await openRow(page, /^Meble Buczyna/);
  await expect(page.getByRole('heading', { name: 'Szczegóły operacji' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Zakupy kartą kredytową' })).toBeVisible();
  await goBackTwice(page);

  await press(page, 'Karta Wyciągi');
  await openRow(page, / – /);
  await press(page, 'Wyciąg Potwierdzenie');
  await expectDocuments(phone, 'potwierdzenie.pdf');
});

test('a loan: the coming instalments, then all, and their list on paper', async ({ page, phone, bank }) => {
  // Set before the page of loans is opened, so that the page can be seen while the bank's answer
  // is still out.
  const tell = holdBack(phone, '/credits');
  await openKind(page, 'Kredyty');
  const sum = page.getByText('Pozostało do spłaty', { exact: true });
  await expect(sum, 'who has no loans has no sum').toBeHidden();
  // A hidden element has a box only if it takes up room in the layout. The line thus also demands
  // that the place for the sum is kept free while it is invisible.
  const { y } = (await sum.boundingBox())!;
  tell();
  await expect(sum).toBeVisible();
  // The same height before and after the answer: the sum appears without pushing anything down.
  expect(await sum.boundingBox()).toMatchObject({ y });
  await openRow(page, /^Kredyt gotówkowy/);
  await expect(page.getByRole('heading', { name: 'Podgląd kredytu' })).toBeVisible();
  await expect(page.getByRole('main').last()).toContainText('Kredyt gotówkowy');
  await press(page, 'Kredyt Harmonogram spłaty');
  await openRow(page, /^15 \S+ \d{4}\s*982,48/);
  await expect(page.getByText('Kwota odsetek')).toBeVisible();
  await press(page, 'Cofnij');

  // Spoils one download. The second press of the same button gets the file, so an error must not
  // leave the button dead.
  bank.fail({ kind: 'error', path: 'credits-schedules/download-list', status: 400, message: 'Zajęte.' });
  await press(page, 'Pobierz');
  await expect(page.getByRole('alert')).toContainText('Zajęte.');
  await press(page, 'Pobierz');
  await expectDocuments(phone, 'harmonogram.pdf');

  // One filter is on from the start, which is why the first list holds the coming instalments.
  // Once it is cleared, the button's name loses its count, and `exact` tells the two names apart.
  await press(page, 'Filtry, włączone: 1');
  await press(page, 'Wyczyść filtry');
  await press(page, 'WYCZYŚĆ');
  await expect(page.getByRole('button', { name: 'Filtry', exact: true })).toBeVisible();
  await press(page, 'Pobierz');
  // The first file is still in the list, so the second download shows as a second entry of the
  // same name.
  await expectDocuments(phone, 'harmonogram.pdf', 'harmonogram.pdf');
});

test('a deposit: its terms, its number and its confirmation', async ({ page, phone }) => {
  await openKind(page, 'Lokaty');
  await openRow(page, /^Lokata na remont/);
  await press(page, 'Lokata Potwierdzenie');
  await expectDocuments(phone, 'potwierdzenie.pdf');
  await press(page, 'SZCZEGÓŁY LOKATY');
  await press(page, 'SKOPIUJ NUMER LOKATY');
  // A Polish account number has 26 digits; the pattern also demands that it is copied without
  // spaces.
  await expect.poll(() => phone.outside.clipboard).toMatch(/^\d{26}$/);

  await goBackTwice(page);
  await press(page, 'Ustaw Skróty');
  // The name carries the state of the entry, so this press succeeds only while the shortcut is
  // still off. Two steps later the same shortcut is pressed on the home page.
  await press(page, 'Lokaty: Lista lokat, nieaktywny');
  await press(page, 'Cofnij');
  await press(page, 'Lokaty Lista lokat');
  // Home has such a row, too.
  await expect(page.getByRole('heading', { name: 'Lokaty', level: 1 })).toBeFocused();
  await openRow(page, /^Lokata Lipowa/);
  await expect(page.getByRole('heading', { name: 'Szczegóły lokaty' })).toBeVisible();
});
