/*
 * Changes the settings one after the other and checks them where they take effect: on the login
 * screen, after a restart, at the next login and in a payment. `open` enters a page, `turn` taps a
 * row, and `isOn` finds the switch whose state is then compared. Several tests break the
 * connection or reload the page on purpose, since a setting must not show what the bank has not
 * confirmed. Where time matters, the page's clock is driven by the test.
 */
import type { Page } from '@playwright/test';
import { useSensor } from './biometrics.ts';
import { expect, logIn, mainMenu, orderTransfer, press, test, typeCode } from './fixtures.ts';

/**
 * `last()` prefers the latest match in the document, as a page below may hold a button of the same
 * name.
 */
const open = (page: Page, entry: string) => page.getByRole('button', { name: entry }).last().click();
/** A setting turns wherever its row is tapped. */
const turn = (page: Page, setting: string) => page.getByText(setting, { exact: true }).last().click();
const isOn = (page: Page, setting: string) => page.getByRole('switch', { name: setting });

/** How often more than a word has moved since the page was loaded. */
const countJumps = (page: Page) =>
  page.evaluate(async () => {
    // `buffered` also delivers the shifts from before the observer existed, but not at once, hence
    // the wait of 100 ms. Shifts scored 0.01 or less are left out.
    const moved: PerformanceEntry[] = [];
    const observer = new PerformanceObserver((list) => moved.push(...list.getEntries()));
    observer.observe({ type: 'layout-shift', buffered: true });
    await new Promise((resolve) => setTimeout(resolve, 100));
    return moved.filter((entry) => 'value' in entry && Number(entry.value) > 0.01).length;
  });

test('the customer decides what his application looks like and tells before a login', async ({
  page,
  phone,
  bank,
}) => {
  await press(page, 'Więcej');
  await open(page, 'Wygląd aplikacji');
  await turn(page, 'Ciemny niebieski');
  await expect(page.getByRole('radio', { name: 'Ciemny niebieski' })).toBeChecked();
  await turn(page, 'Kategorie produktów');
  await expect(isOn(page, 'Kategorie produktów')).toBeChecked();
  await press(page, 'Cofnij');

  await open(page, 'Podgląd środków i operacji');
  await turn(page, 'Procentowy podgląd środków');
  // 999 brings a dialog that names 1 000, while 20000 is accepted.
  await page.getByRole('textbox').fill('999');
  await press(page, 'ZAPISZ');
  await expect(page.getByRole('dialog')).toContainText('1 000');
  await page.getByRole('textbox').fill('20000');
  await press(page, 'ZAPISZ');
  const baseAmount = page.getByRole('button', { name: 'KWOTA BAZOWA: 20 000 PLN' });
  await expect(baseAmount).toBeVisible();
  // The first save has to be over before an error is prepared for the same path, or the error
  // would hit that save and not the next.
  await expect
    .poll(() => bank.requests.some(({ path, ended }) => ended && path === 'settings/mobile'))
    .toBe(true);
  bank.fail({ kind: 'error', path: 'settings/mobile', status: 400 });
  // Tries to switch the preview off, which the bank refuses. Switch and base amount have to stay
  // as the bank still has them.
  await turn(page, 'Procentowy podgląd środków');
  await expect(page.getByRole('alert')).toContainText('Nie udało się zapisać danych.');
  await expect(isOn(page, 'Procentowy podgląd środków'), 'everybody still sees it').toBeChecked();
  await expect(baseAmount).toBeVisible();
  await press(page, 'Cofnij');

  await open(page, 'Logowanie i bezpieczeństwo');
  await turn(page, 'Dane profilu na ekranie logowania');
  await expect(isOn(page, 'Dane profilu na ekranie logowania')).not.toBeChecked();
  await press(page, 'Cofnij');
  await press(page, 'Start');
  await expect(page.getByRole('heading', { name: 'Rachunki' })).toBeVisible();
  await press(page, 'Więcej');
  await press(page, 'Wyloguj');

  // The clock is installed before the reload, so that the timers of the login screen can be moved
  // on later.
  await page.clock.install();
  await page.reload();
  await expect(page.locator('html')).toHaveAttribute('data-theme', 'dark');
  const share = page.getByText(/^\d+%$/);
  await share.waitFor();
  expect(await countJumps(page), 'under a finger').toBe(0);
  // Two ways back to the login screen: from the background, and from another page by the phone's
  // button. After both the share has to be fetched anew.
  const comesBack = [
    () => {
      phone.lifecycle('paused');
      phone.lifecycle('resumed');
    },
    async () => {
      await press(page, 'KONTAKT');
      await page.getByRole('heading', { name: 'Kontakt' }).waitFor();
      await phone.pressBack();
    },
  ];
  for (const comeBack of comesBack) {
    const before = await share.innerText();
    // Measured against the base of 20 000, this sum makes five points, enough to show in a whole
    // percentage.
    bank.receiveMoney({ account: 'home', amount: 1000, title: 'Za piec' });
    await comeBack();
    await expect(share).not.toHaveText(before);
  }
  // A phone that has just woken up may have no network yet, each morning. At night the page's clock stands still.
  for (let mornings = 0; mornings < 4; mornings++) {
    // With the request cut off the share is hidden, and five seconds later on the page's clock it
    // has come back by itself. Four rounds show that the new try is not used up after the first.
    bank.fail({ kind: 'cut-before', path: 'notifications/balance' });
    comesBack[0]!();
    await expect(share).toBeHidden();
    await page.clock.fastForward(5000);
    await expect(share).toBeVisible();
  }
  // The profile's data were switched off above, and this holds after the restart, too.
  await expect(page.getByText('Joanna Wrońska')).toBeHidden();
  await page.setViewportSize({ width: 360, height: 320 });
  const login = page.getByRole('button', { name: 'ZALOGUJ SIĘ' });
  await expect(login, 'on half a screen, too').toBeInViewport({ ratio: 1 });
  await press(page, 'KONTAKT');
  await open(page, 'Infolinia');
  await expect.poll(() => phone.outside.opened).toEqual(['tel:+48120004700']);
});

test('a new PIN, and then the finger in its place', async ({ page, bank }) => {
  const newPin = '135790';
  const changePin = async () => {
    await press(page, 'Więcej');
    await open(page, 'Logowanie i bezpieczeństwo');
    await open(page, 'Zmiana kodu PIN');
    // The old PIN, the new one and its repetition. The old one is read at each call.
    for (const code of [bank.customer.pin, newPin, newPin]) await typeCode(page, code);
  };
  // He has to know which one to try after a restart, too.
  const doubt = page.getByText('Nie wiemy, czy bank zmienił Twój kod PIN. Podaj stary');
  // The connection breaks before the bank has changed anything, but the application cannot know
  // that. Its doubt has to outlive the reload and stand beside the keypad at the next login, where
  // the old PIN works.
  bank.fail({ kind: 'cut-before', path: 'authorization/*/finish' });
  await changePin();
  await expect(doubt).toBeVisible();
  await page.reload();
  await press(page, 'ZALOGUJ SIĘ');
  await expect(doubt).toBeVisible();
  await typeCode(page, bank.customer.pin);

  await changePin();
  await expect(page.getByRole('heading', { name: 'Kod PIN został zmieniony' })).toBeVisible();
  await press(page, 'WRÓĆ DO USTAWIEŃ');

  await turn(page, 'Logowanie biometrią');
  await typeCode(page, newPin);
  await expect(page.getByRole('heading', { name: 'Logowanie biometrią włączone' })).toBeVisible();
  await press(page, 'WRÓĆ DO USTAWIEŃ');
  await expect(isOn(page, 'Logowanie biometrią')).toBeChecked();

  await press(page, 'Cofnij');
  await press(page, 'Wyloguj');
  // The press is handed over as a function, so that `useSensor` can set it off itself and answer
  // the prompt with this text. No PIN is typed before the main menu appears.
  await useSensor(page, () => press(page, 'ZALOGUJ SIĘ'), 'Przyłóż palec');
  await expect(mainMenu(page)).toBeVisible();
});

test('who switches the two steps on while the connection breaks can pay, whichever try the bank carries out last', async ({
  page,
  phone,
  bank,
}) => {
  const { pin } = bank.customer;
  // A locator and not a state: it is looked up anew, so it serves before and after the reload.
  const twoSteps = isOn(page, 'Dwustopniowa autoryzacja');
  const switchOn = async () => {
    await press(page, 'Więcej');
    await open(page, 'Logowanie i bezpieczeństwo');
    await turn(page, 'Dwustopniowa autoryzacja');
    await typeCode(page, pin);
  };
  // With an endless delay the bank accepts the first try but does not carry it out by itself;
  // `bank.book()` does so later.
  bank.manners.bookingDelay = Infinity;
  bank.fail({ kind: 'cut-after', path: 'authorization/*/finish' });
  await switchOn();
  await expect(page.getByText('Nie wiemy, czy bank zapisał zmianę.')).toBeVisible();
  await expect(twoSteps).not.toBeChecked();

  await page.reload();
  await logIn(page, pin);
  // The second try is carried out at once and confirmed, which also takes the earlier doubt off
  // the page.
  bank.manners.bookingDelay = 0;
  await switchOn();
  await press(page, 'WRÓĆ DO USTAWIEŃ');
  await expect(twoSteps).toBeChecked();
  await expect(page.getByText('Nie wiemy, czy bank zapisał zmianę.')).toBeHidden();
  // Now the first try is carried out, after the second. The payment below shows that the phone can
  // still authorize in two steps, finger and PIN, and that the bank pays 20 once.
  bank.book();

  await press(page, 'Cofnij');
  await press(page, 'Start');
  await orderTransfer(page, '20');
  await press(page, 'PODPISZ I WYŚLIJ');
  phone.finger('confirm');
  await typeCode(page, pin);
  await expect.poll(() => bank.carriedOut().paid).toEqual([20]);
});

test('why a new PIN is refused shows at once, not behind earlier refusals', async ({ page }) => {
  await press(page, 'Więcej');
  await open(page, 'Logowanie i bezpieczeństwo');
  await open(page, 'Zmiana kodu PIN');
  await page.getByText('Wpisane cyfry').waitFor();
  await page.clock.install();
  // From here on the page's time stands still unless the test moves it, so banners neither come
  // nor go unnoticed.
  await page.clock.pauseAt(Date.now() + 1000);
  const alert = page.getByRole('alert');
  // In the first row the last two codes differ; in the second a single code is typed throughout,
  // so the new one equals the old.
  for (const [codes, refusal] of [
    [['999999', '135790', '246801'], 'Kody PIN nie są takie same.'],
    [['999999', '999999'], 'Nowy kod PIN musi być inny niż obecny.'],
    [['135790', '135790'], 'Niepoprawny kod PIN.'],
  ] as const) {
    for (const code of codes) await typeCode(page, code);
    let passed = 0;
    // Each round moves the page on by 400 ms and looks briefly for the refusal; `passed` adds up
    // the page's time, not the test's. A refusal that waited for an earlier banner to run out
    // would exceed the limit of 9000.
    await expect(async () => {
      await page.clock.runFor(400);
      passed += 400;
      await expect(alert).toContainText(refusal, { timeout: 100 });
    }).toPass();
    // By itself a banner goes after ten seconds.
    expect(passed).toBeLessThan(9000);
    await page.clock.runFor(400);
  }
  await typeCode(page, '999999');
  await page.clock.runFor(1000);
  // One code alone decides nothing, and the refusals from before must be gone as well.
  await expect(alert, 'nothing is said yet of the code typed now').toHaveCount(0);
});

test('what the bank knows of the customer, who logged in, and whose work the application holds', async ({
  page,
}) => {
  await press(page, 'Więcej');
  await open(page, 'zmień profil');
  await press(page, 'MÓJ PROFIL');
  // The number is shown with five of its eleven digits masked.
  await expect(page.getByText('8604*****84')).toBeVisible();
  await page.getByRole('tab', { name: 'Historia logowań' }).click();
  // The titles of the tabs move to the side, the page does not.
  await expect(page.getByRole('tab', { name: 'Historia logowań', selected: true })).toBeInViewport({
    ratio: 1,
  });
  // The button at the edge of the page is still wholly in view, which it would not be if the page
  // had moved along with the tabs.
  await expect(page.getByRole('button', { name: 'Cofnij' }).last()).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('Zalogowano').first()).toBeVisible();
  await press(page, 'Cofnij');

  await open(page, 'Informacje o aplikacji');
  await open(page, 'Polityka prywatności');
  await expect(page.getByRole('heading', { name: 'Uprawnienia aplikacji' })).toBeAttached();
  await press(page, 'Cofnij');
  await open(page, 'Licencje Open Source');
  // Samples of a font, an icon set and a code library. `exact` keeps "react" from being found in a
  // longer name.
  for (const name of ['@fontsource/poppins', '@tabler/icons', 'react'])
    await expect(page.getByText(name, { exact: true })).toBeAttached();
});
