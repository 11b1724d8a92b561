import { basename } from 'node:path';
import { expect, mainMenu, press, readAndGoBack, test, typeCode } from './fixtures.ts';

test.describe('after a login', () => {
  test.use({ start: 'activated' });

  test('news waits for its answer, and the event centre keeps it', async ({ page, bank, phone }) => {
    bank.publishNews({ title: 'Nowy regulamin', text: 'Od maja obowiązuje <b>nowy regulamin</b>.' });
    bank.fail({ kind: 'error', status: 500, path: 'bank-news' });
    await press(page, 'ZALOGUJ SIĘ');
    await page.getByRole('dialog', { name: 'Podaj kod PIN' }).waitFor();
    await typeCode(page, bank.customer.pin);

    const news = page.getByRole('heading', { name: 'Nowy regulamin' });
    await expect
      .poll(() => bank.requests.find(({ path }) => path === 'bank-news')?.status, 'what the bank answers')
      .toBe(500);
    await mainMenu(page).waitFor();
    phone.lifecycle('paused');
    phone.lifecycle('resumed');
    await expect(news).toBeVisible();
    await expect(page.getByRole('button', { name: 'Cofnij' })).toHaveCount(0);
    expect(await phone.pressBack()).toBe(true);
    await page.getByRole('button', { name: /POBIERZ/ }).click();
    await expect
      .poll(() => phone.outside.opened.map((file) => basename(file)))
      .toEqual(['Nowy regulamin.pdf']);
    bank.fail({ kind: 'error', status: 400, path: 'bank-news/*/status' });
    await press(page, 'POTWIERDŹ ODBIÓR');
    await press(page, 'SPRÓBUJ PONOWNIE');
    await press(page, 'POTWIERDŹ ODBIÓR');
    await expect(news).toBeHidden();

    await page.getByRole('button', { name: 'Centrum zdarzeń, do przeczytania: 2' }).click();
    await expect(page.getByRole('button', { name: /Nowy regulamin/ })).toBeVisible();
  });
});

test('the customer reads, answers and writes messages', async ({ page, bank }) => {
  await page.getByRole('button', { name: /Centrum zdarzeń/ }).click();
  await page.getByRole('tab', { name: 'Wiadomości' }).click();
  const unread = page.getByRole('button', { name: /Wyciąg za .* Nowe/ });
  await unread.click();
  await expect(page.getByRole('article', { name: 'Wiadomość od banku' })).toHaveCount(1);
  const answer = page.getByRole('textbox', { name: 'Napisz wiadomość...' });
  bank.fail({ kind: 'cut-before', method: 'POST', path: 'bank-messages/*' });
  await answer.fill('Dziękuję, a za <maj>?');
  await page.clock.install();
  await press(page, 'Wyślij');
  await page.getByRole('status', { name: 'Proszę czekać' }).waitFor();
  await page.clock.runFor(20_000);
  await expect(page.getByText('Nie wiemy, czy bank otrzymał Twoją wiadomość.')).toBeVisible();
  await readAndGoBack(page);
  await expect(answer).toHaveValue('Dziękuję, a za <maj>?');
  await press(page, 'Wyślij');
  await expect(page.getByRole('article', { name: 'Twoja wiadomość' })).toContainText('a za <maj>?');
  await expect(answer).toHaveValue('');
  await expect(page.getByRole('status').getByText('Wiadomość została wysłana')).toBeAttached();
  await expect(page.getByRole('button', { name: 'Wyślij' })).toBeFocused();
  await press(page, 'Cofnij');
  await expect(unread).toHaveCount(0);

  await press(page, 'Napisz');
  await page.getByRole('button', { name: /KATEGORIA/ }).click();
  await page.getByRole('option', { name: 'Kredyty' }).click();
  await page.getByRole('textbox', { name: 'TEMAT' }).fill('Wcześniejsza spłata');
  await page.getByRole('textbox', { name: 'TREŚĆ WIADOMOŚCI' }).fill('Czy mogę spłacić kredyt wcześniej?');
  bank.fail({ kind: 'error', status: 503, method: 'post', path: 'bank-messages' });
  await press(page, 'WYŚLIJ WIADOMOŚĆ');
  await page.getByRole('heading', { name: 'Trwają prace serwisowe' }).waitFor();
  await press(page, 'SPRÓBUJ PONOWNIE');
  // The page that told of the failure has gone with it.
  await press(page, 'WYŚLIJ WIADOMOŚĆ');
  await press(page, 'WRÓĆ DO WIADOMOŚCI');
  await expect(page.getByRole('button', { name: /Wcześniejsza spłata Kredyty/ })).toBeVisible();
  expect(bank.ledger.filter(({ kind }) => kind === 'bank-messages')).toHaveLength(2);
});

test('who goes back waits for a document no longer', async ({ page, bank, phone }) => {
  await page.getByRole('button', { name: /Centrum zdarzeń/ }).click();
  await page.getByRole('tab', { name: 'Komunikaty' }).click();
  const news = page.getByRole('button', { name: /^Nowa tabela opłat Do/ });
  const cover = page.getByRole('status', { name: 'Proszę czekać' });
  bank.fail({ kind: 'late', delay: 30_000, path: 'files/uploaded/*' });
  await news.click();
  await press(page, 'Nowa tabela opłat (0.1MB) POBIERZ');
  await expect(cover).toBeVisible();
  expect(await phone.pressBack()).toBe(true);
  await expect(cover).toBeHidden();
  await news.click();
  await press(page, 'Nowa tabela opłat (0.1MB) POBIERZ');
  await expect.poll(() => phone.outside.opened.length).toBe(1);
});

test('a tap on a notice opens its message, whichever profile it was sent to', async ({
  page,
  bank,
  phone,
}) => {
  await page.getByRole('button', { name: /Centrum zdarzeń/ }).click();
  await page.getByRole('tab', { name: 'Powiadomienia' }).click();
  bank.push({ title: 'Wpływ na rachunek', body: '12,00 PLN, Jan Nowak' });
  await expect(page.getByRole('button', { name: /12,00 PLN, Jan Nowak/ })).toBeVisible();

  phone.lifecycle('paused');
  bank.push({ title: 'Faktura opłacona', body: '310,00 PLN, Galeria Motyl' }, '31207');
  await expect.poll(() => phone.tray.length).toBe(1);
  phone.tap(phone.tray[0]!);
  await expect(page.getByRole('heading', { name: 'Szczegóły powiadomienia' })).toBeVisible();
  await expect(page.getByText('310,00 PLN, Galeria Motyl')).toBeVisible();
  expect(await phone.pressBack()).toBe(true);
  await expect(page.getByRole('tab', { name: 'Powiadomienia', selected: true })).toBeVisible();
});
