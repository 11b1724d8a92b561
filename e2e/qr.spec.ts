/*
 * Lets Chromium's fake camera play a film of a QR code, and checks what the application makes of
 * it. `filmCode` writes the code to the file `film`, whose path is fixed when the browser starts,
 * so a test changes the picture by writing the file anew before the camera opens. The groups
 * differ in how far the customer has got at the start: new, activated or logged in. The last test
 * uses no camera and reads the code from a picture that the application itself has shared.
 */
import { rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { browserPath } from '../scripts/browser.ts';
import { filmCode } from './film.ts';
import { expect, logIn, openCodeEntry, press, test, typeCode } from './fixtures.ts';

/**
 * The process number keeps workers that run side by side from overwriting each other's film.
 */
const film = join(tmpdir(), `camera-${process.pid}.y4m`);

test.use({
  start: 'new',
  permissions: ['camera'],
  launchOptions: {
    executablePath: browserPath() ?? undefined,
    args: ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`],
  },
});
// `force` keeps this quiet when no test of the worker has written a film.
test.afterAll(() => rm(film, { force: true }));

/**
 * A stream is active as long as one of its tracks has not ended, so false means that the camera
 * has been let go and not merely hidden.
 */
const cameraRuns = (page: Page) =>
  page.locator('video').evaluate((video: HTMLVideoElement) => (video.srcObject as MediaStream).active);

test('the customer scans codes: to activate his phone, and to pay', async ({ page, bank, phone }) => {
  const { activationCode, pin } = bank.customer;
  await filmCode(activationCode, film);
  await openCodeEntry(page);
  await press(page, 'ZESKANUJ KOD QR');
  await press(page, 'DALEJ');
  await page.getByRole('heading', { name: 'Podaj kod PIN' }).waitFor();
  await typeCode(page, pin);
  await page.getByText('Twoja aplikacja jest już aktywna.').waitFor();
  await logIn(page, pin);

  await filmCode('https://example.com', film);
  await press(page, 'Przelew');
  await press(page, 'Fotoprzelew');
  await expect(page.getByText('Skanowany kod QR zawiera niepoprawne dane do przelewu.')).toBeVisible();
  phone.lifecycle('inactive');
  // The film is exchanged while the camera is off; the camera that starts on return then plays the
  // new one.
  await expect.poll(() => cameraRuns(page)).toBe(false);
  // The fields are parted by bars, and the amount is in hundredths: 012550 becomes 125,50 in the
  // form.
  await filmCode('||62105014611000009031415926|012550|Halina Maj|Zrzutka na prezent|||', film);
  phone.lifecycle('resumed');
  await expect(page.getByLabel('NAZWA ODBIORCY')).toHaveValue('Halina Maj');
  await expect(page.getByRole('textbox', { name: 'KWOTA', exact: true })).toHaveValue('125,50');
});

test.describe(() => {
  test.use({ start: 'activated' });

  test('the customer scans the code that his browser shows, and is logged in there', async ({
    page,
    bank,
  }) => {
    await filmCode(bank.showLoginCode(), film);
    await page.getByRole('button', { name: 'Skanuj i zaloguj' }).click();
    await expect(page.getByText('192.0.2.47')).toBeVisible();
    await press(page, 'ZATWIERDŹ');
    await typeCode(page, bank.customer.pin);
    await expect(page.getByRole('heading', { name: 'Logowanie zostało zaakceptowane' })).toBeVisible();
    // Being told of success is not enough: the last entry in the bank's ledger has to be a signed
    // one, too.
    expect(bank.ledger.at(-1)).toMatchObject({ kind: 'authorization', action: 'signed' });
  });
});

test.describe(() => {
  test.use({ start: 'logged in' });

  test('the customer shares his own code, and pays one from a picture without a camera', async ({
    page,
    phone,
  }) => {
    // Withdrawn before the scanner opens, so that the page without a camera is what the customer
    // meets first.
    phone.permissions.camera = false;
    await press(page, 'Przelew');
    await press(page, 'Fotoprzelew');
    await expect(page.getByRole('heading', { name: 'Brak dostępu do aparatu' })).toBeVisible();
    await page.getByRole('tab', { name: 'Udostępnij kod QR' }).click();
    await page.getByRole('textbox', { name: /^KWOTA/ }).fill('12,29');
    await press(page, 'UDOSTĘPNIJ');
    await expect.poll(() => phone.outside.sharedPictures.length).toBe(1);
    // The shared picture goes into the gallery unchanged. Reading it back proves that the code the
    // application draws and the one it understands agree, down to the amount of 12,29.
    await phone.gallery.add(phone.outside.sharedPictures[0]!.file);
    await page.getByRole('tab', { name: 'Skanuj kod QR' }).click();
    await press(page, 'WCZYTAJ KOD QR Z PLIKU');
    await expect(page.getByLabel('NAZWA ODBIORCY')).toHaveValue('Joanna Wrońska');
    await expect(page.getByRole('textbox', { name: 'KWOTA', exact: true })).toHaveValue('12,29');
  });
});
