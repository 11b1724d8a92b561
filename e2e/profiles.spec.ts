/*
 * Checks that a change of profile is finished before anything is done in the customer's name, and
 * that the page names the profile that really pays. `chooseSlowly` starts a change and leaves the
 * bank's answer in the test's hand, so that taps, shortcuts and orders can arrive in between.
 * `pay` then sends a transfer, and the bank's ledger tells for which profile it was ordered. The
 * second test covers a change that breaks off during a login.
 */
import type { Page } from '@playwright/test';
import type { Phone } from '../host/phone.ts';
import { expect, holdBack, press, test, typeCode } from './fixtures.ts';

async function choose(page: Page, profile: string): Promise<void> {
  // The second tap of an impatient finger does not close what the first has opened.
  await page.getByRole('button', { name: /zmień profil/ }).dblclick();
  await page.getByRole('dialog').getByRole('button', { name: profile }).click();
}

/** Chooses a profile. The bank goes over to it only when the returned function lets it. */
async function chooseSlowly(page: Page, phone: Phone, profile: string): Promise<() => void> {
  // The answer has to be held before the choice is made, or the change could be over before the
  // test can interfere.
  const goOn = holdBack(phone, 'user/set-active-modulo');
  await choose(page, profile);
  // Once this shows, the change is under way, and the caller can rely on that.
  await expect(page.getByRole('status', { name: 'Proszę czekać' })).toBeVisible();
  return goOn;
}

const heading = (page: Page, name: string, level = 1) => page.getByRole('heading', { name, level });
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
  // Nothing that the customer sees needs the login's status.
  bank.fail({ kind: 'error', status: 503, times: 2, path: 'user/status' });
  const toCompany = await chooseSlowly(page, phone, 'Pracownia Ceramiczna');
  // True means that the application has dealt with the button itself. The change still goes
  // through, as the company's account shows after `toCompany()`.
  expect(await phone.pressBack()).toBe(true);
  toCompany();
  await expect(heading(page, 'Konto firmowe', 2)).toBeVisible();

  const toOwn = await chooseSlowly(page, phone, 'Joanna Wrońska');
  // Two things come while the change hangs: a shortcut to a transfer and an order to approve. The
  // order is shown at once, and the form of the shortcut appears after "ZAKOŃCZ", by then with the
  // personal account as payer.
  phone.chooseShortcut('action_payment_internal');
  bank.orderInWeb({ title: 'Zmiana limitów', text: 'Nowy limit dzienny: 20 000,00 PLN' });
  await press(page, 'ZATWIERDŹ');
  const own = '70412';
  toOwn();
  // The PIN is typed only after the bank has moved the session, so the approval is signed in the
  // new profile.
  await expect.poll(() => bank.sessions.at(-1)!.profile).toBe(own);
  await typeCode(page, bank.customer.pin);
  await expect(heading(page, 'Autoryzacja została zaakceptowana')).toBeVisible();
  await press(page, 'ZAKOŃCZ');
  await expect(payer(page)).toContainText('Konto osobiste');
  await pay(page, bank.customer.pin);
  const ordered = bank.ledger.filter(({ kind }) => kind === 'orders').map(({ profile }) => profile);
  // A set, because one transfer may leave several entries. With no entry at all it would be empty
  // and the comparison would fail.
  expect(new Set(ordered)).toEqual(new Set([own]));
  await press(page, 'EKRAN GŁÓWNY');
  await expect(page.getByRole('button', { name: 'Joanna Wrońska zmień profil' })).toBeVisible();
});

test('who finds himself in his own profile after a login reads so, and no form for his company opens', async ({
  page,
  bank,
}) => {
  await choose(page, 'Pracownia Ceramiczna');
  await expect(heading(page, 'Konto firmowe', 2)).toBeVisible();
  await page.reload();
  // Both tries to go over to the company break off, so the login ends in the customer's own
  // profile. He gets the message and his accounts in place of the transfer form he asked for.
  bank.fail({ kind: 'cut-after', times: 2, path: 'user/set-active-modulo' });
  await press(page, 'Przelewy Krajowy');
  await typeCode(page, bank.customer.pin);
  await expect(page.getByText('Korzystasz z profilu „Joanna Wrońska”.')).toBeVisible();
  await expect(heading(page, 'Konto osobiste', 2)).toBeVisible();

  // The next login tries his company again.
  await page.reload();
  await press(page, 'Przelewy Krajowy');
  await typeCode(page, bank.customer.pin);
  await expect(payer(page)).toContainText('Konto firmowe');
});
