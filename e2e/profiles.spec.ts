import type { Page } from '@playwright/test';
import { expect, mainMenu, press, readAndGoBack, test, typeCode } from './fixtures.ts';

const company = '31207';

async function chooseCompany(page: Page): Promise<void> {
  await page.getByRole('button', { name: /zmień profil/ }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Pracownia Ceramiczna' }).click();
}

const heading = (page: Page, name: string) => page.getByRole('heading', { name, level: 1 });
const payer = (page: Page) => page.getByRole('button', { name: /^Z RACHUNKU/ });

/** From the open form of a transfer to its result. */
async function pay(page: Page, pin: string): Promise<void> {
  await page.getByLabel('NAZWA ODBIORCY').fill('Marek Zieliński');
  await page.getByLabel('NUMER RACHUNKU').fill('36 1990 0001 0000 0000 2417 4417');
  await page.getByRole('textbox', { name: 'KWOTA', exact: true }).fill('12');
  await press(page, 'DALEJ');
  await press(page, 'PODPISZ I WYŚLIJ');
  await typeCode(page, pin);
  await expect(heading(page, 'Przelew został wysłany')).toBeVisible();
}

test('nothing but a message leads past a change of profile, and who then pays is who the page says', async ({
  page,
  bank,
  phone,
}) => {
  bank.fail({ kind: 'late', delay: 5000, path: 'user/set-active-modulo' });
  // Nothing that the customer sees afterwards needs it.
  bank.fail({ kind: 'late', delay: 60_000, path: 'user/status' });
  await chooseCompany(page);
  await expect(page.getByRole('status', { name: 'Proszę czekać' })).toBeVisible();
  phone.chooseShortcut('action_payment_internal');
  bank.orderInWeb({ title: 'Zmiana limitów', text: 'Nowy limit dzienny: 20 000,00 PLN' });
  await expect(heading(page, 'Szczegóły autoryzacji')).toBeFocused();
  await readAndGoBack(page);
  expect(await phone.pressBack()).toBe(true);
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(mainMenu(page)).toBeHidden();

  await expect(payer(page)).toContainText('Konto firmowe');
  await pay(page, bank.customer.pin);
  expect(bank.ledger.map(({ profile }) => profile)).toEqual([company, company]);
  await press(page, 'EKRAN GŁÓWNY');
  await expect(page.getByRole('button', { name: /Pracownia Ceramiczna.* zmień profil/ })).toBeVisible();
});

test('who finds himself in his own profile after a login reads so, and no form for his company opens', async ({
  page,
  bank,
}) => {
  await chooseCompany(page);
  await expect(page.getByRole('heading', { name: 'Konto firmowe' })).toBeVisible();
  await page.reload();
  bank.fail({ kind: 'cut-after', times: 2, path: 'user/set-active-modulo' });
  await press(page, 'Przelewy Krajowy');
  await typeCode(page, bank.customer.pin);
  await expect(page.getByText('Korzystasz z profilu „Joanna Wrońska”.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Konto osobiste' })).toBeVisible();

  // The next login tries his company again.
  await page.reload();
  await press(page, 'Przelewy Krajowy');
  await typeCode(page, bank.customer.pin);
  await expect(payer(page)).toContainText('Konto firmowe');
});
