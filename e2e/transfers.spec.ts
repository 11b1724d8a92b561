import { expect, openTransfer, orderTransfer, press, test, typeCode } from './fixtures.ts';

test('the customer pays once, and learns of a second payment that is booked long after its answer got lost', async ({
  page,
  bank,
  phone,
}) => {
  const orders = (action: string) => bank.ledger.filter((entry) => entry.action === action).length;
  const sum = page.getByRole('textbox', { name: 'KWOTA', exact: true });

  await openTransfer(page);
  await press(page, 'DALEJ');
  await expect(sum).toBeFocused();
  await expect(sum).toHaveAccessibleDescription('Wypełnij to pole');
  await sum.fill('1234,5');
  await page.getByRole('button', { name: 'DALEJ' }).dblclick();
  await expect(page.getByRole('main').last()).toContainText('1 234,50 PLN');
  expect(orders('ordered')).toBe(1);

  const panel = page.getByRole('dialog', { name: 'Podaj kod PIN' });
  await press(page, 'PODPISZ I WYŚLIJ');
  await expect(panel).toContainText('Podpisz i wyślij przelew');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'PODPISZ I WYŚLIJ' })).toBeFocused();
  await press(page, 'PODPISZ I WYŚLIJ');
  await typeCode(page, '000000');
  await expect(page.getByRole('alert')).toContainText('Przelew krajowy');
  bank.fail({ kind: 'late', delay: 1000, path: 'authorization/*/finish' });
  await typeCode(page, bank.customer.pin);
  await expect.poll(() => bank.carriedOut().asked).toBe(2);
  phone.chooseShortcut('action_history');
  await expect(page.getByRole('heading', { name: 'Przelew został wysłany' })).toBeVisible();
  expect(orders('signed')).toBe(1);

  await press(page, 'EKRAN GŁÓWNY');
  await expect(page.getByRole('button', { name: 'Przychody' })).toBeVisible();
  // The home screen may still be leaving.
  await page
    .getByRole('button', { name: /^Marek Zieliński/ })
    .last()
    .click();
  await press(page, 'Operacja Powtórz');
  await expect(sum).toHaveValue('1 234,50');
  await sum.fill('99');
  await press(page, 'DALEJ');
  await press(page, 'PODPISZ I WYŚLIJ');
  await page.getByRole('dialog', { name: 'Podaj kod PIN' }).waitFor();
  bank.manners.bookingDelay = Infinity;
  bank.fail({ kind: 'cut-after', path: 'authorization/*/finish' });
  await typeCode(page, bank.customer.pin);
  const doubt = page.getByRole('alert').filter({ hasText: 'Sprawdź zlecenia i historię' });
  await expect(doubt).toBeVisible();
  await press(page, 'PODPISZ I WYŚLIJ');
  await expect(page.getByText('Ta operacja została już zatwierdzona lub wygasła.')).toBeVisible();
  await expect(doubt).toBeVisible();
  bank.book();
  await expect(page.getByRole('heading', { name: 'Przelew został wysłany' })).toBeVisible();
  await expect(page.getByText('Ta operacja została już zatwierdzona lub wygasła.')).toBeHidden();
  await press(page, 'EKRAN GŁÓWNY');
  await press(page, 'Historia');
  await expect(page.getByRole('button', { name: /^Marek Zieliński.*99,00 PLN/ })).toBeVisible();
  expect(orders('signed')).toBe(2);
});

test('a payment that the bank refuses long after its answer got lost is called refused, and can be corrected', async ({
  page,
  bank,
  phone,
}) => {
  await orderTransfer(page, '99');
  // Not while the page still asks the bank: for a moment it has no time, and the bank refuses such calls.
  await page.clock.install();
  await press(page, 'PODPISZ I WYŚLIJ');
  bank.manners.bookingDelay = Infinity;
  bank.fail({ kind: 'cut-after', path: 'authorization/*/finish' });
  await typeCode(page, bank.customer.pin);
  await press(page, 'PODPISZ I WYŚLIJ');
  const earlier = page.getByText('Ta operacja została już zatwierdzona lub wygasła.');
  await expect(earlier).toBeVisible();
  bank.manners.refusal = 'Brak wystarczających środków.';
  bank.book();
  await expect(page.getByText('Brak wystarczających środków.')).toBeVisible();
  // By itself a banner would go after ten seconds.
  await page.clock.pauseAt(Date.now() + 1000);
  await expect(earlier).toBeHidden();
  await page.clock.resume();
  expect(await phone.pressBack()).toBe(true);
  await expect(page.getByRole('textbox', { name: 'KWOTA', exact: true })).toHaveValue('99');
});

test('a transfer that the bank refuses after it had taken it is not called sent any more', async ({
  page,
  bank,
}) => {
  // A payment goes out without the terms that nobody can fetch.
  bank.fail({ kind: 'error', status: 503, path: 'regulations/*', times: Infinity });
  await orderTransfer(page, '20');
  Object.assign(bank.manners, { bookingDelay: 2, refusal: 'Brak środków na rachunku.' });
  await press(page, 'PODPISZ I WYŚLIJ');
  await typeCode(page, bank.customer.pin);
  await expect(page.getByRole('heading', { name: 'Przelew został wysłany' })).toBeFocused();
  await expect(page.getByRole('heading', { name: 'Operacja nie zostanie wykonana' })).toBeFocused();
  await expect(page.getByText('Brak środków na rachunku.')).toBeVisible();
});

test('a sum means the same from another account, and a transfer for tomorrow is not called sent', async ({
  page,
  bank,
}) => {
  await openTransfer(page);
  await page.getByRole('textbox', { name: 'KWOTA', exact: true }).fill('125,50');
  await page.getByRole('button', { name: /^Z RACHUNKU/ }).click();
  await page.getByRole('menuitemradio', { name: /^Konto w euro/ }).click();
  await expect(page.getByRole('button', { name: /^WALUTA/ })).toHaveText('PLN');
  await expect(page.getByText('Przewalutowanie:')).toContainText('29,45 EUR');

  await page.getByRole('button', { name: /^Data przelewu/ }).press('Enter');
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  await press(page, 'WYBIERZ');
  await press(page, 'DALEJ');
  await expect(page.getByRole('main').last()).toContainText('29,45 EUR');
  await press(page, 'PODPISZ I WYŚLIJ');
  await typeCode(page, bank.customer.pin);
  await expect(page.getByRole('heading', { name: 'Przelew został zaplanowany' })).toBeVisible();
  await expect(page.getByText(/^Data przelewu: \d+ \D+ \d{4}$/).last()).toBeVisible();
  expect(bank.carriedOut().paid).toEqual([]);
});

test('the form that was sent stays dimmed, and the PIN’s panel open, while the next page comes', async ({
  page,
  bank,
}) => {
  const isThereWhenNextPageComes = (selector: string) =>
    page.evaluate(
      (wanted) =>
        new Promise((resolve) => {
          const isPage = (node: Node) => node instanceof HTMLElement && node.matches('div[tabindex="-1"]');
          new MutationObserver((changes) => {
            if (!changes.some(({ addedNodes }) => [...addedNodes].some(isPage))) return;
            // What the answer has changed on the page below is drawn with the next frame.
            requestAnimationFrame(() => resolve(document.querySelector(wanted) !== null));
          }).observe(document.body, { childList: true, subtree: true });
        }),
      selector,
    );
  await openTransfer(page);
  await page.getByRole('textbox', { name: 'KWOTA', exact: true }).fill('99');
  const isDimmed = isThereWhenNextPageComes('[aria-label="Proszę czekać"]');
  await press(page, 'DALEJ');
  expect(await isDimmed).toBe(true);
  await press(page, 'PODPISZ I WYŚLIJ');
  await page.getByRole('dialog', { name: 'Podaj kod PIN' }).waitFor();
  const isOpen = isThereWhenNextPageComes('[role="dialog"][data-open]');
  await typeCode(page, bank.customer.pin);
  expect(await isOpen).toBe(true);
});

test('money moves between the customer’s accounts, and goes abroad at the cost of the account that he chooses', async ({
  page,
  bank,
}) => {
  const fill = (name: string, text: string) => page.getByRole('textbox', { name, exact: true }).fill(text);
  const choose = async (field: RegExp, option: RegExp) => {
    await page.getByRole('button', { name: field }).click();
    await page.getByRole('menuitemradio', { name: option }).click();
  };
  const signed = page.getByRole('main').last();
  const told = () => bank.ledger.findLast(({ action }) => action === 'ordered')?.data;

  await press(page, 'Przelew');
  await press(page, 'Własny');
  await choose(/^Z RACHUNKU/, /^Oszczędności/);
  await fill('KWOTA', '45,50');
  await press(page, 'DALEJ');
  await expect(signed).toContainText(/Oszczędności.*4702.*45,50 PLN.*Na rachunek.*4701/);
  await press(page, 'PODPISZ I WYŚLIJ');
  await expect(page.getByRole('heading', { name: 'Przelew został wysłany' })).toBeVisible();
  expect(told()).toMatchObject({ accountId: 20114702, recipientNrb: '97474700004821300020114701' });
  await press(page, 'EKRAN GŁÓWNY');

  await press(page, 'Przelew');
  await press(page, 'Zagraniczny');
  await fill('NAZWA ODBIORCY', 'Lucia Ferri');
  await fill('NUMER RACHUNKU (IBAN)', 'IT58 X047 0404 7000 0000 1147 047');
  await fill('KOD BIC/SWIFT', 'FICTITM1');
  await fill('NAZWA BANKU ODBIORCY', 'Banca del Tiglio');
  await fill('KWOTA', '12,30');
  await choose(/^RACHUNEK DO POBRANIA PROWIZJI/, /^Konto w euro/);
  await press(page, 'DALEJ');
  await expect(signed).toContainText(/4701.*12,30 PLN.*Prowizja.*4703.*Lucia Ferri.*IT58 X047/s);
  await press(page, 'PODPISZ I WYŚLIJ');
  await typeCode(page, bank.customer.pin);
  await expect(page.getByRole('heading', { name: 'Przelew został wysłany' })).toBeVisible();
  expect(told()).toMatchObject({
    accountId: 20114701,
    commissionAccountId: 20114703,
    recipientNrb: 'IT58X0470404700000001147047',
    foreignRecipientCountryId: 380,
  });
});
