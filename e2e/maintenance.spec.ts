import type { Page } from '@playwright/test';
import type { Bank } from '../bank/index.ts';
import { expect, openTransfer, press, readAndGoBack, test } from './fixtures.ts';

const maintenance = (page: Page) => page.getByRole('heading', { name: 'Trwają prace serwisowe' });
const failure = (page: Page) => page.getByText('Nie udało się połączyć z usługą.');
const recipient = (page: Page) => page.getByLabel('NAZWA ODBIORCY');

const begin = (bank: Bank, path?: string) =>
  bank.fail({ kind: 'error', status: 503, times: Number.POSITIVE_INFINITY, path });

test('the bank’s maintenance takes no form away, and shows when the customer sends it', async ({
  page,
  bank,
  phone,
}) => {
  await openTransfer(page);
  begin(bank, 'accounts');
  bank.receiveMoney({ amount: 25, account: 'savings', title: 'Zwrot' });
  const asked = () => bank.requests.filter(({ path, status }) => path === 'accounts' && status === 503);
  phone.lifecycle('paused');
  phone.lifecycle('resumed');
  await expect.poll(asked).not.toHaveLength(0);
  begin(bank, 'authorization/*');
  bank.orderInWeb({ title: 'Zmiana limitów', text: 'Nowy limit dzienny: 20 000,00 PLN' });
  await expect(page.getByRole('heading', { name: 'Błąd pobierania autoryzacji' })).toBeVisible();
  await readAndGoBack(page);
  await expect(maintenance(page)).toBeHidden();
  await page.getByRole('textbox', { name: 'KWOTA', exact: true }).fill('10');
  begin(bank);
  await press(page, 'DALEJ');
  await expect(maintenance(page)).toBeVisible();
  expect(await phone.pressBack()).toBe(true);
  await expect(recipient(page)).toHaveValue('Marek Zieliński');

  await press(page, 'DALEJ');
  await press(page, 'SPRÓBUJ PONOWNIE');
  await expect.poll(() => bank.requests.at(-1)?.path).toBe('test/check-server');
  await expect(maintenance(page)).toBeVisible();
  bank.faults.splice(0);
  await press(page, 'SPRÓBUJ PONOWNIE');
  await expect(maintenance(page)).toBeHidden();
  // A banner goes by itself, but later.
  await expect(failure(page)).toBeHidden({ timeout: 5000 });
  await press(page, 'DALEJ');
  await page.getByRole('button', { name: 'PODPISZ I WYŚLIJ' }).waitFor();
});

/** Settings that the bank keeps, just when it cannot be reached. */
async function openSettings(page: Page, bank: Bank): Promise<void> {
  await press(page, 'Więcej');
  await press(page, 'Powiadomienia na telefon');
  begin(bank);
  await page.getByRole('button', { name: /^Logowanie Powiadomienia/ }).click();
  await expect(maintenance(page)).toBeVisible();
}

test('what the customer opened during the bank’s maintenance comes when the bank is back', async ({
  page,
  bank,
  phone,
}) => {
  await openSettings(page, bank);
  const { length } = bank.requests;
  // He has not pressed anything else since, and the page asks again by itself.
  expect(await phone.pressBack()).toBe(true);
  await expect.poll(() => bank.requests.length).toBeGreaterThan(length);
  await expect(failure(page)).toBeVisible();
  await expect(maintenance(page)).toBeHidden();
  await press(page, 'SPRÓBUJ PONOWNIE');
  await expect(maintenance(page)).toBeVisible();
  bank.faults.splice(0);
  await press(page, 'SPRÓBUJ PONOWNIE');
  await expect(page.getByRole('switch').first()).toBeVisible();
  await expect(failure(page)).toBeHidden();
});

test('whose session ended during the bank’s maintenance is told so, and logs in again', async ({
  page,
  bank,
}) => {
  await openSettings(page, bank);
  bank.expireSessions();
  bank.faults.splice(0);
  await press(page, 'SPRÓBUJ PONOWNIE');
  await expect(page.getByRole('dialog')).toContainText('Sesja została zakończona.');
  await expect(page.getByRole('main', { name: 'Logowanie' })).toBeVisible();
});
