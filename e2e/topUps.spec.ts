import { basename } from 'node:path';
import type { Page } from '@playwright/test';
import { expect, press, test, typeCode } from './fixtures.ts';

const openRow = (page: Page, name: RegExp | string) => page.getByRole('button', { name }).last().click();

async function sign(page: Page, pin: string): Promise<void> {
  await page.getByRole('dialog', { name: 'Podaj kod PIN' }).waitFor();
  await typeCode(page, pin);
}

/** Taps on the sentence beside its link, which would open the terms. */
const acceptTerms = (page: Page) =>
  page
    .getByText('Akceptuję')
    .last()
    .click({ position: { x: 10, y: 10 } });

test('a phone number is saved, topped up once and topped up again', async ({ page, bank }) => {
  const { pin } = bank.customer;
  await press(page, 'Przelew');
  await openRow(page, /^Odbiorcy/);
  await press(page, 'Dodaj');
  await openRow(page, 'Doładowanie telefonu');
  await page.getByRole('textbox', { name: 'PRZYJAZNA NAZWA' }).fill('Telefon taty');
  await openRow(page, /OPERATOR/);
  await page.getByRole('option', { name: 'Mobilna Iskra' }).click();
  await page.getByRole('textbox', { name: 'NUMER TELEFONU' }).pressSequentially('+48 555 100 999');
  const amount = page.getByRole('textbox', { name: 'KWOTA DOŁADOWANIA' }).last();
  await amount.fill('25');
  await press(page, 'DALEJ');
  await press(page, 'ZAPISZ');
  await sign(page, pin);

  await press(page, 'ZRÓB PRZELEW');
  await expect(amount).toHaveValue('25,00');
  await press(page, 'DALEJ');
  await expect(page.getByText('Ta zgoda jest wymagana')).toBeVisible();
  await acceptTerms(page);
  await press(page, 'DALEJ');
  await press(page, 'PODPISZ I ZLEĆ');
  bank.manners.bookingDelay = 2;
  await sign(page, pin);
  await expect(page.getByRole('heading', { name: 'Doładowanie zostało zlecone' })).toBeVisible();
  await press(page, 'LISTA DOŁADOWAŃ');
  await openRow(page, /555 100 999/);
  const sent = bank.ledger.filter(({ kind }) => kind === 'mobile-recharges').map(({ action }) => action);
  expect(sent).toEqual(['ordered', 'signed']);
  await press(page, 'Doładowanie Powiel');
  await expect(page.getByRole('textbox', { name: 'NUMER TELEFONU' })).toHaveValue('555 100 999');
});

test('a company accepts the terms of a top-up that waits, and signs it although an answer gets lost', async ({
  page,
  bank,
}) => {
  await page.getByRole('button', { name: /zmień profil/ }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Pracownia Ceramiczna' }).click();
  await expect(page.getByRole('heading', { name: 'Konto firmowe' })).toBeVisible();
  await press(page, 'Przelew');
  await openRow(page, 'Doładowania');
  await openRow(page, /555 100 471/);
  await press(page, 'Doładowanie Akceptuj zgody');
  await acceptTerms(page);
  bank.fail({ kind: 'cut-after', path: 'regulations/put' });
  // He opens it again before the list has been renewed, and nobody tells of a change.
  bank.fail({ kind: 'late', delay: 2000, path: 'mobile-recharges', times: 3 });
  bank.fail({ kind: 'error', status: 500, path: 'rews/full', times: Number.POSITIVE_INFINITY });
  await press(page, 'ZAPISZ');
  await openRow(page, /555 100 471/);
  await press(page, 'Doładowanie Podpisz i przekaż');
  bank.faults.length = 0;
  await press(page, 'PODPISZ I ZLEĆ');
  await sign(page, bank.customer.pin);
  await press(page, 'LISTA DOŁADOWAŃ');
  await expect(page.getByRole('tab', { name: 'Zakończone' })).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('button', { name: /555 100 471/ })).toBeVisible();
});

test('a standing order: when it pays, what it has paid, and a confirmation', async ({ page, phone }) => {
  await press(page, 'Przelew');
  await openRow(page, 'Zlecenia stałe');
  await openRow(page, /^Halina Maj/);
  await expect(page.getByText('Co miesiąc')).toBeVisible();
  await page.setViewportSize({ width: 320, height: 640 });
  const topOf = async (text: string | RegExp) => (await page.getByText(text).last().boundingBox())!.y;
  expect(await topOf(/^5 \S+ \d{4}$/), 'below a label in two lines').toBe(await topOf('Bezterminowo'));
  await press(page, 'Zlecenie stałe Historia');
  await page
    .getByRole('button', { name: /^Halina Maj.*2 350,00/ })
    .first()
    .click();
  await press(page, 'Zlecenie stałe Potwierdzenie');
  await expect.poll(() => phone.outside.opened.map((file) => basename(file))).toEqual(['potwierdzenie.pdf']);
});
