import type { Page } from '@playwright/test';
import type { Bank } from '../bank/index.ts';
import { expect, mainMenu, orderTransfer, press, test, typeCode } from './fixtures.ts';

const tap = (page: Page, text: string | RegExp) => page.getByRole('button', { name: text }).last().click();

async function openCompany(page: Page): Promise<void> {
  await tap(page, /zmień profil/);
  await tap(page, /Pracownia Ceramiczna/);
  await expect(page.getByRole('heading', { name: 'Konto firmowe' })).toBeVisible();
}

async function openFromTransfers(page: Page, entry: string): Promise<void> {
  await mainMenu(page).getByRole('button', { name: 'Przelew' }).click();
  await press(page, entry);
}

async function sign(page: Page, { customer }: Bank, button: string): Promise<void> {
  await press(page, button);
  await page.getByRole('dialog', { name: 'Podaj kod PIN' }).waitFor();
  await typeCode(page, customer.pin);
}

test('a company signs a package in part, sends another as a colleague has left it, and looks into it', async ({
  page,
  bank,
  phone,
}) => {
  await openCompany(page);
  await openFromTransfers(page, 'Zlecenia i paczki');
  await tap(page, /Faktury dostawców/);
  await tap(page, /Paczka Podpisz/);
  await expect(page.getByText('3 nieprawidłowe przelewy')).toBeVisible();
  await expect(page.getByRole('main').last(), 'the sum of the others').toContainText('9 405,98 PLN');
  await press(page, 'LISTA PRZELEWÓW');
  await expect(page.getByRole('button', { name: /Rachunek odbiorcy jest zamknięty/ })).toBeVisible();
  await press(page, 'Cofnij');
  await sign(page, bank, 'PODPISZ');
  await expect(page.getByRole('heading', { name: 'Paczka została podpisana' })).toBeVisible();
  await expect(page.getByText('Paczka czeka jeszcze na podpis innej osoby.')).toBeVisible();

  await press(page, 'ZLECENIA I PACZKI');
  await tap(page, /Faktury dostawców Niepełny podpis/);
  await expect(page.getByRole('button', { name: /Paczka Wycofaj podpis/ })).toBeVisible();
  await press(page, 'Cofnij');

  await tap(page, /Premie świąteczne Podpisana/);
  bank.colleague.add(880_102, 850);
  await tap(page, /Paczka Zrealizuj/);
  await expect(page.getByText('Liczba przelewów: 3')).toBeVisible();
  await expect(page.getByRole('main').last()).toContainText('2 550,00 PLN');
  bank.fail({ kind: 'late', delay: 1000, path: 'authorization/*/confirm' });
  const { asked } = bank.carriedOut();
  await press(page, 'ZREALIZUJ');
  await expect.poll(() => bank.carriedOut().asked).toBe(asked + 1);
  // Who left now would not read what became of it.
  expect(await phone.pressBack()).toBe(true);
  await expect(page.getByRole('heading', { name: 'Paczka została przekazana do realizacji' })).toBeVisible();
  await press(page, 'ZLECENIA I PACZKI');
  await tap(page, /Premie świąteczne Zrealizowana/);
  await tap(page, /Paczka Lista przelewów/);
  await page.getByRole('textbox', { name: 'Wyszukaj zlecenia' }).fill('sikora');
  await expect(page.getByRole('button', { name: /Premia świąteczna/ })).toHaveCount(1);
});

test('who only signs for a company reads that nothing has left yet, follows a change, and finds where it waits', async ({
  page,
  bank,
}) => {
  await openCompany(page);
  // The large button also sends.
  await orderTransfer(page, '99');
  await press(page, 'Więcej opcji');
  await sign(page, bank, 'Podpisz');
  await expect(page.getByText('Przelew czeka na przekazanie do realizacji.')).toBeVisible();
  expect(bank.carriedOut().paid).toEqual([]);
  bank.colleague.change(bank.ledger.findLast(({ action }) => action === 'signed')!.subject as number, 6_100);
  await expect(page.getByRole('heading', { name: 'Przelew trzeba podpisać ponownie' })).toBeVisible();
  await expect(page.getByRole('main').last()).toContainText('6 100,00 PLN');
  await press(page, 'ZLECENIA I PACZKI');
  await expect(page.getByRole('tab', { name: 'Do zatwierdzenia' })).toHaveAttribute('aria-selected', 'true');
  // Others there leave on a later day.
  await expect(page.getByRole('button', { name: /^Marek Zieliński.*6 100,00/ })).toBeVisible();
});

test('who signs for a company that a transfer is withdrawn reads of the withdrawal', async ({
  page,
  bank,
}) => {
  const id = 871_001;
  bank.manners.signatures = 2;
  bank.colleague.postpone(id, 3);
  for (const person of [bank.colleague, bank.customerInWeb]) person.sign(id);
  bank.colleague.send(id);
  bank.colleague.withdraw(id);
  bank.colleague.sign(id);
  await openCompany(page);
  await openFromTransfers(page, 'Zlecenia i paczki');
  await tap(page, /Glinoteka.*2 416,80/);
  await tap(page, /Zlecenie Podpisz i przekaż/);
  await expect(page.getByRole('heading', { name: 'Anulowanie operacji' })).toBeVisible();
  await sign(page, bank, 'PODPISZ I WYŚLIJ ANULOWANIE');
  await expect(page.getByRole('heading', { name: 'Operacja została anulowana' })).toBeVisible();
});

test('a transfer dated ahead is taken back; what somebody else has changed leads to the list', async ({
  page,
  bank,
}) => {
  await openFromTransfers(page, 'Zlecenia');
  await tap(page, /Wspólny prezent dla mamy/);
  await tap(page, /Zlecenie Wycofaj podpis/);
  await press(page, 'WYCOFAJ PODPIS');
  await expect(page.getByRole('heading', { name: 'Podpis został wycofany' })).toBeVisible();
  await expect(page.getByText('Przelew nie zostanie wysłany.')).toBeVisible();
  await press(page, 'ZLECENIA');
  await tap(page, /Wspólny prezent dla mamy Anulowany/);

  const path = 'orders/870001/prepare';
  bank.fail({ kind: 'error', status: 400, message: 'To zlecenie się zmieniło.', path });
  await tap(page, /Zlecenie Podpisz i przekaż/);
  await expect(page.getByText('To zlecenie się zmieniło.')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Niezrealizowane' })).toBeVisible();
  await tap(page, /Wspólny prezent dla mamy Anulowany/);
  await tap(page, /Zlecenie Podpisz i przekaż/);
  await sign(page, bank, 'PODPISZ I WYŚLIJ');
  await expect(page.getByRole('heading', { name: 'Przelew został zaplanowany' })).toBeVisible();
});

test('who signs a package after a colleague waits for nobody, and reads how much of it that one sends', async ({
  page,
  bank,
}) => {
  const id = 880_101;
  await openCompany(page);
  await openFromTransfers(page, 'Zlecenia i paczki');
  await tap(page, /Faktury dostawców/);
  await tap(page, /Paczka Podpisz/);
  await expect(page.getByText('3 nieprawidłowe przelewy')).toBeVisible();
  bank.colleague.sign(id);
  await sign(page, bank, 'PODPISZ');
  await expect(page.getByText('Paczka czeka na przekazanie do realizacji.')).toBeVisible();
  bank.colleague.send(id);
  await expect(page.getByRole('heading', { name: 'Paczka została wysłana częściowo' })).toBeVisible();
  await expect(page.getByText('Liczba przelewów: 6 z 9')).toBeVisible();
  await expect(page.getByRole('main').last()).toContainText('9 405,98 PLN');
  expect(bank.carriedOut(id).paid).toHaveLength(6);
});

test('who has signed a package reads that a colleague signs it, too, and then takes it apart', async ({
  page,
  bank,
}) => {
  await openCompany(page);
  await openFromTransfers(page, 'Zlecenia i paczki');
  await tap(page, /Faktury dostawców/);
  await tap(page, /Paczka Podpisz/);
  await sign(page, bank, 'PODPISZ');
  await expect(page.getByText('Paczka czeka jeszcze na podpis innej osoby.')).toBeVisible();
  bank.colleague.sign(880_101);
  await expect(page.getByText('Paczka czeka na przekazanie do realizacji.')).toBeVisible();
  bank.colleague.unpack(880_101);
  await expect(page.getByRole('heading', { name: 'Paczka została wypakowana lub usunięta' })).toBeVisible();
  await press(page, 'ZLECENIA I PACZKI');
  await expect(page.getByRole('button', { name: /Premie świąteczne/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /Faktury dostawców/ })).toBeHidden();
});

test('a signature that is taken back too late does not read as if it had kept the money', async ({
  page,
  bank,
}) => {
  await openFromTransfers(page, 'Zlecenia');
  await tap(page, /Wspólny prezent dla mamy/);
  await tap(page, /Zlecenie Wycofaj podpis/);
  bank.manners.bookingDelay = Infinity;
  await press(page, 'WYCOFAJ PODPIS');
  await expect(page.getByText('Bank jeszcze go nie potwierdził.')).toBeVisible();
  bank.payDatedAhead();
  await expect(page.getByText('Na wycofanie podpisu było już za późno.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Przelew został wysłany' })).toBeFocused();
  expect(bank.carriedOut(870_001).paid).toEqual([350]);
});

test('a transfer that waits for money stands in no list, and the customer reads why', async ({
  page,
  bank,
}) => {
  bank.manners.stopsAt = 'awaitsFunds';
  await orderTransfer(page, '21,37');
  await sign(page, bank, 'PODPISZ I WYŚLIJ');
  await expect(page.getByText('Status: czeka na wolne środki.')).toBeVisible();
  await press(page, 'ZLECENIA');
  const notice = page.getByText('Bank przetwarza Twoją operację');
  await expect(notice).toBeVisible();
  bank.book();
  await expect(page.getByRole('button', { name: /Marek Zieliński.*21,37/ })).toBeVisible();
  await expect(notice).toBeHidden();
});
