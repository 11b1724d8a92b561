import type { Page } from '@playwright/test';
import { bankParameters } from '../bank/data/parameters.ts';
import { expect, press, startWithBlik, switchBlikOn, test, typeCode } from './fixtures.ts';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, level: 1 });
const blikTile = (page: Page) => page.getByRole('button', { name: 'Kod BLIK' });

/** As the customer reads it out in a shop. */
async function readCode(page: Page): Promise<string> {
  const code = page.getByText(/^\d{3} \d{3}$/);
  await code.waitFor();
  return (await code.innerText()).replace(' ', '');
}

test('the customer pays with BLIK in a shop, and refuses what he does not know', async ({
  page,
  bank,
  phone,
}) => {
  const balance = page.getByText(/^\d+ \d+,\d\d PLN$/).first();
  const before = await balance.innerText();
  await startWithBlik(page, bank.customer.pin);
  await blikTile(page).click();
  const code = await readCode(page);
  await press(page, 'SKOPIUJ KOD');
  await expect.poll(() => phone.outside.clipboard).toBe(code);
  bank.payWithBlik({ code, amount: 129.9, merchant: 'Księgarnia Zakładka' });
  await expect(heading(page, 'Autoryzacja')).toBeFocused();
  // The shop has the upper half of the screen.
  await page.setViewportSize({ width: 360, height: 320 });
  for (const fact of ['129,90', 'Księgarnia Zakładka'])
    await expect(page.getByText(fact)).toBeInViewport({ ratio: 1 });
  await press(page, 'ZATWIERDŹ');
  for (const key of ['1', '0'])
    await expect(page.getByRole('button', { name: key, exact: true })).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 360, height: 740 });
  await typeCode(page, '000000');
  await expect(page.getByText('Niepoprawny kod PIN.')).toBeVisible();
  await typeCode(page, bank.customer.pin);
  await expect(heading(page, 'Transakcja zaakceptowana')).toBeFocused();
  await press(page, 'EKRAN GŁÓWNY');
  await expect(page.getByRole('button', { name: /Księgarnia Zakładka/ })).toBeInViewport({ ratio: 1 });
  expect(await balance.innerText()).not.toBe(before);

  await blikTile(page).click();
  const next = await readCode(page);
  await press(page, 'Cofnij');
  await press(page, 'Historia');
  const payment = bank.payWithBlik({ code: next, amount: 250, merchant: 'Nieznany sklep' });
  await press(page, 'ODRZUĆ');
  await expect(heading(page, 'Transakcja odrzucona')).toBeVisible();
  await expect.poll(() => payment.status).toBe('REJECTED');
  expect(bank.ledger.filter(({ kind }) => kind === 'blik')).toHaveLength(1);
});

test('BLIK pays without a login, and a notice opens a payment in the closed application', async ({
  page,
  bank,
  phone,
}) => {
  const { pin } = bank.customer;
  // The bank changes the limit of quick payments after the login.
  const { blikQuickPaymentAmount } = bankParameters;
  bankParameters.blikQuickPaymentAmount = 150;
  await switchBlikOn(page, pin);
  await expect(page.getByText('bez PINu do 150 PLN')).toBeVisible();
  Object.assign(bankParameters, { blikQuickPaymentAmount });
  await page.getByText('Szybka płatność').click();
  await typeCode(page, pin);
  await expect(page.getByRole('switch', { name: 'Szybka płatność' })).toBeChecked();
  await press(page, 'Cofnij');
  await expect.poll(() => phone.shortcuts.map(({ title }) => title)).toContain('BLIK');
  await press(page, 'Wyloguj');
  await blikTile(page).click();
  bank.payWithBlik({ code: await readCode(page), amount: 12.5, merchant: 'Piekarnia Kłos' });
  await expect(page.getByText('Transakcja nie wymaga podania kodu PIN')).toBeVisible();
  await press(page, 'ZATWIERDŹ');
  await expect(heading(page, 'Transakcja zaakceptowana')).toBeVisible();
  await press(page, 'EKRAN LOGOWANIA');

  phone.chooseShortcut('action_blik');
  const code = await readCode(page);
  const address = page.url();
  await page.goto('about:blank');
  await expect.poll(() => phone.running).toBe(false);
  bank.payWithBlik({ code, amount: 9_999_999, merchant: 'Salon samochodowy' });
  await expect.poll(() => phone.tray.at(-1)?.title).toBe('Potwierdź płatność BLIK');
  const notice = phone.tray.at(-1)!;
  phone.tap(notice);
  await page.goto(address);
  await expect(page.getByText('Salon samochodowy')).toBeVisible();
  await press(page, 'ZATWIERDŹ');
  bank.fail({ kind: 'late', delay: 3000, path: 'authorization/*/finish' });
  const confirmed = () => bank.requests.filter(({ path }) => path.endsWith('/finish')).length;
  const before = confirmed();
  await typeCode(page, pin);
  await expect.poll(confirmed).toBeGreaterThan(before);
  await page.goto('about:blank');
  await expect.poll(() => phone.running).toBe(false);
  phone.chooseShortcut('action_blik');
  await page.goto(address);
  const doubt = page.getByRole('dialog', { name: 'Ostatnia operacja' });
  await expect(doubt, 'before he gets a new code').toContainText(
    'Sprawdź historię, zanim spróbujesz ponownie.',
  );
  phone.push(notice.message);
  await expect(heading(page, 'Transakcja odrzucona')).toBeVisible();
  await expect(page.getByText('Brak środków na rachunku')).toBeVisible();
  await press(page, 'EKRAN LOGOWANIA');
  await expect(page.getByRole('button', { name: 'ZALOGUJ SIĘ' })).toBeVisible();
  await expect(doubt, 'he has read what came of it').toBeHidden();
  expect(bank.ledger.filter(({ kind }) => kind === 'blik')).toHaveLength(1);
});

test('who does not see hears that a code serves no more, and does not lose her place', async ({
  page,
  bank,
}) => {
  await startWithBlik(page, bank.customer.pin);
  await page.clock.install();
  await blikTile(page).click();
  await press(page, 'SKOPIUJ KOD');
  await page.clock.runFor('02:01');
  await expect(page.locator('[aria-live=assertive]')).toHaveText('Kod stracił ważność');
  await expect(heading(page, 'Kod BLIK')).toBeFocused();
  bank.fail({ kind: 'error', path: 'mobiles/bliks', status: 500 });
  await press(page, 'GENERUJ NOWY KOD');
  await expect(page.getByRole('alert')).toHaveText(/^Nie udało się połączyć/);
});

test('a payment in doubt says so until the bank has spoken, and costs no half-filled form', async ({
  page,
  bank,
}) => {
  await startWithBlik(page, bank.customer.pin);
  await blikTile(page).click();
  const code = await readCode(page);
  await press(page, 'Cofnij');
  await press(page, 'Przelewy Krajowy');
  await page.getByLabel('NAZWA ODBIORCY').fill('Marek Zieliński');
  const { publicTransactionId } = bank.payWithBlik({ code, amount: 40, merchant: 'Piekarnia Kłos' });
  bank.manners.bookingDelay = Infinity;
  bank.fail({ kind: 'cut-after', path: 'authorization/*/finish' });
  await press(page, 'ZATWIERDŹ');
  await typeCode(page, bank.customer.pin);
  const doubt = page.getByRole('alert').getByText('Nie wiemy, czy bank wykonał tę operację.');
  await expect(doubt).toBeVisible();
  await expect(page.locator('body'), 'the focus is on the page again').not.toBeFocused();
  await press(page, 'ZATWIERDŹ');
  await expect(page.getByText('Ta operacja została już zatwierdzona lub wygasła.')).toBeVisible();
  await expect(doubt).toBeVisible();
  await press(page, 'ODRZUĆ');
  bank.book();
  await expect(heading(page, 'Transakcja zaakceptowana')).toBeFocused();
  await press(page, 'ZAMKNIJ');
  await expect(page.getByLabel('NAZWA ODBIORCY')).toHaveValue('Marek Zieliński');
  expect(bank.carriedOut(publicTransactionId)).toEqual({ asked: 1, paid: [40] });
});
