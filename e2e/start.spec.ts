import type { ApplicationSettings, Bank } from '../bank/index.ts';
import { bankSettings } from '../bank/settings.ts';
import { openPhone, type Phone } from '../host/phone.ts';
import { HostError } from '../src/platform/host.ts';
import {
  test as base,
  expect,
  holdBack,
  logIn,
  mainMenu,
  orderTransfer,
  phoneAnswers,
  press,
  typeCode,
} from './fixtures.ts';

/** The phone reads its settings at each start, so a test can put them right later. */
const test = base.extend<{ settings: Record<string, unknown>; broken: Partial<ApplicationSettings> }>({
  broken: [{}, { option: true }],
  settings: ({ bank, broken }, use) => use({ ...bank.settings, ...broken }),
  phone: async ({ folder, settings }, use) => {
    const phone = openPhone({ folder: `${folder}/phone`, settings });
    await use(phone);
    await phone.close();
  },
});

/**
 * The bank demands an update from the next start on. The customer is quicker than its answer, which the answered
 * function lets through.
 */
function demandUpdate(bank: Bank, phone: Phone): () => void {
  bank.fail({ kind: 'answer', path: 'system/mobile', json: { minAndroidVersion: '2.0.0' } });
  return holdBack(phone, 'system/mobile');
}

test.describe('a new phone', () => {
  test.use({ start: 'new' });

  test('says that there is no network, and goes on once there is one', async ({ page, phone }) => {
    await expect(page.getByRole('button', { name: 'AKTYWUJ APLIKACJĘ' })).toBeVisible();
    let hasNetwork = false;
    phoneAnswers(phone, 'lookup', () => {
      if (!hasNetwork) throw new HostError('not-found', 'No such host.');
    });
    await page.reload();
    await expect(page.getByText('Kod błędu: 2002')).toBeVisible();
    hasNetwork = true;
    await press(page, 'ODŚWIEŻ');
    // Beside the browser that shows the code.
    await page.setViewportSize({ width: 360, height: 320 });
    await expect(page.getByRole('button', { name: 'AKTYWUJ APLIKACJĘ' })).toBeInViewport({ ratio: 1 });
  });

  test('begins anew when its computer has slept, and waits for the new address when it has an old one', async ({
    page,
    phone,
  }) => {
    await press(page, 'AKTYWUJ APLIKACJĘ');
    await expect(page.getByRole('button', { name: 'DALEJ' })).toBeVisible();
    for (const connection of phone.pages) connection.close();
    await expect(page.getByRole('button', { name: 'AKTYWUJ APLIKACJĘ' })).toBeVisible();
    const address = page.url();
    await page.evaluate(() => {
      location.hash = 'old';
      location.reload();
    });
    await expect(page.getByText('Zamknij aplikację i otwórz ją ponownie.')).toBeVisible();
    await page.goto(address);
    await expect(page.getByRole('button', { name: 'AKTYWUJ APLIKACJĘ' })).toBeVisible();
  });
});

test.describe('a build without one of its settings', () => {
  test.use({ start: 'new', broken: { credentialFallbackPassword: '' } });

  test('names it, and starts when it is there', async ({ page, settings, bank }) => {
    await expect(page.getByText('Kod błędu: 1000')).toBeVisible();
    await expect(page.getByText('credentialFallbackPassword')).toBeVisible();
    settings.credentialFallbackPassword = bank.settings.credentialFallbackPassword;
    await press(page, 'SPRÓBUJ PONOWNIE');
    await expect(page.getByRole('button', { name: 'AKTYWUJ APLIKACJĘ' })).toBeVisible();
  });
});

test.describe('an activated phone', () => {
  test.use({ start: 'activated' });

  test('opens the history for a shortcut, after the login', async ({ page, phone, bank }) => {
    await expect(page.getByRole('button', { name: 'ZALOGUJ SIĘ' })).toBeVisible();
    expect(phone.shortcuts.map(({ title }) => title)).toContain('Historia');
    // An approval that the customer has not decided yet does not lie over the history.
    bank.orderInWeb({ title: 'Zaufany odbiorca', text: 'Halina Maj' });
    const approval = page.getByRole('heading', { name: 'Szczegóły autoryzacji' });
    await expect(approval).toBeVisible();
    phone.chooseShortcut('action_history');
    await expect(approval).toBeHidden();
    await page.getByRole('dialog', { name: 'Podaj kod PIN' }).waitFor();
    await typeCode(page, bank.customer.pin);
    await expect(mainMenu(page).locator('[aria-current]')).toHaveText('Historia');
  });

  test('begins in the theme that the customer has chosen, but does not wait for it long', async ({
    page,
    phone,
  }) => {
    await expect(page.getByRole('button', { name: 'ZALOGUJ SIĘ' })).toBeVisible();
    let isTold = Promise.resolve();
    phoneAnswers(phone, 'read', ({ key }) =>
      key === 'default_StorageKey.APP_THEME' ? isTold.then(() => 'dark') : undefined,
    );
    await page.addInitScript(() => {
      const themes = new Set<string>();
      Object.assign(window, { themes });
      const note = () => themes.add(document.documentElement.dataset.theme ?? '');
      new MutationObserver(note).observe(document, { subtree: true, attributeFilter: ['data-theme'] });
    });
    const shown = () => page.evaluate(() => [...(window as unknown as { themes: Set<string> }).themes]);
    await page.reload();
    await expect(page.getByRole('button', { name: 'ZALOGUJ SIĘ' })).toBeVisible();
    expect(await shown()).toEqual(['dark']);

    let tell = () => {};
    isTold = new Promise((resolve) => {
      tell = resolve;
    });
    await page.reload();
    await expect(page.getByRole('button', { name: 'ZALOGUJ SIĘ' })).toBeVisible();
    expect(await shown()).toEqual(['light']);
    tell();
    await expect.poll(shown).toEqual(['light', 'dark']);
  });

  test('shows what the bank did not tell at the start as soon as it does, and nothing moves', async ({
    page,
    bank,
  }) => {
    await logIn(page, bank.customer.pin);
    const scan = page.getByRole('button', { name: 'Skanuj i zaloguj' });
    const place = () => page.getByRole('button', { name: 'Przelewy Krajowy' }).boundingBox();
    for (const isOffered of [true, false]) {
      const fault = bank.fail({ kind: 'error', path: 'user/status', status: 500, times: Infinity });
      await page.reload();
      const before = await place();
      await expect(scan).toBeHidden();
      const json = { numberOfTry: 2, features: { loginMobileQrCode: isOffered } };
      bank.faults.splice(bank.faults.indexOf(fault), 1, { kind: 'answer', path: 'user/status', json });
      await expect(page.getByText('Liczba błędnych prób logowania 2/5.')).toBeVisible();
      if (isOffered) await expect(scan).toBeInViewport({ ratio: 1 });
      else await expect(page.locator('main [class*=placeholder]')).toBeHidden();
      expect(await place()).toEqual(before);
    }
  });

  test('finds a bank that has moved while the application was open', async ({ page, phone, bank }) => {
    await page.clock.install();
    await page.reload();
    await expect(page.getByRole('button', { name: 'ZALOGUJ SIĘ' })).toBeVisible();
    const { identifier, login, password } = bankSettings;
    const { configurationPort, configurationCertificate } = bank.settings;
    const moved = `127.0.0.1:${configurationPort}`;
    const json = {
      bankIdentifier: identifier,
      bankIp: moved,
      bankLogin: login,
      bankPassword: password,
      bankCertKeyPem: configurationCertificate,
    };
    bank.fail({ kind: 'answer', path: `mobile-banks/${identifier}`, json });
    const run = phone.run.bind(phone);
    let isKept = false;
    phone.run = async (channel, method, args, call) => {
      const isLost = /localhost.*restapi/.test(String(args.url));
      if (isLost) throw new HostError('connection', 'Nobody answers there.');
      const answer = await run(channel, method, args, call);
      isKept ||= method === 'write' && args.key === 'default_StorageKey.BANK';
      return answer;
    };
    await page.clock.fastForward('00:11');
    await press(page, 'ZALOGUJ SIĘ');
    await expect.poll(() => isKept, 'has heard where the bank is').toBe(true);
    await typeCode(page, bank.customer.pin);
    await mainMenu(page).waitFor();
  });

  test('waits through the bank’s maintenance', async ({ page, bank }) => {
    await expect(page.getByRole('button', { name: 'ZALOGUJ SIĘ' })).toBeVisible();
    const fault = bank.fail({ kind: 'error', status: 503, times: Number.POSITIVE_INFINITY });
    await page.reload();
    await expect(page.getByRole('heading', { name: 'Trwają prace serwisowe' })).toBeVisible();
    await press(page, 'SPRÓBUJ PONOWNIE');
    await expect(page.getByRole('heading', { name: 'Trwają prace serwisowe' })).toBeVisible();
    bank.faults.splice(bank.faults.indexOf(fault), 1);
    await press(page, 'SPRÓBUJ PONOWNIE');
    await expect(page.getByRole('button', { name: 'ZALOGUJ SIĘ' })).toBeVisible();
    bank.faults.push(fault);
    await press(page, 'ZALOGUJ SIĘ');
    await typeCode(page, bank.customer.pin);
    await expect(page.getByRole('heading', { name: 'Trwają prace serwisowe' })).toBeVisible();
    bank.faults.splice(0);
    await press(page, 'SPRÓBUJ PONOWNIE');
    // He is where he was, and nothing tells him any more that his login has failed.
    await page.getByRole('dialog', { name: 'Podaj kod PIN' }).waitFor();
    await expect(page.getByText('Nie udało się połączyć z usługą.')).toBeHidden({ timeout: 5000 });
    await typeCode(page, bank.customer.pin);
    await mainMenu(page).waitFor();
  });

  test('starts anew for a screen whose file did not arrive', async ({ page, bank }) => {
    const files = /HomeScreen-.*\.js/;
    await page.route(files, (route) => route.abort());
    await press(page, 'ZALOGUJ SIĘ');
    await page.getByRole('dialog', { name: 'Podaj kod PIN' }).waitFor();
    await typeCode(page, bank.customer.pin);
    await expect(page.getByText('Nie udało się pokazać tego ekranu.')).toBeVisible();
    await page.unroute(files);
    await press(page, 'SPRÓBUJ PONOWNIE');
    await logIn(page, bank.customer.pin);
  });

  test('an update that the bank demands waits for the outcome of a payment, and then nothing leads past it', async ({
    page,
    bank,
    phone,
  }) => {
    await expect(page.getByRole('button', { name: 'ZALOGUJ SIĘ' })).toBeVisible();
    const letThrough = demandUpdate(bank, phone);
    await page.reload();
    await logIn(page, bank.customer.pin);
    await orderTransfer(page, '10,00');
    await press(page, 'PODPISZ I WYŚLIJ');
    bank.fail({ kind: 'late', delay: 1000, path: 'authorization/*/finish' });
    await typeCode(page, bank.customer.pin);
    letThrough();
    await expect(page.getByRole('heading', { name: 'Przelew został wysłany' })).toBeVisible();
    await press(page, 'EKRAN GŁÓWNY');
    const store = page.getByRole('button', { name: 'PRZEJDŹ DO SKLEPU' });
    await expect(store).toBeVisible();
    expect(await phone.pressBack()).toBe(true);
    phone.chooseShortcut('action_history');
    bank.expireSessions();
    phone.lifecycle('paused');
    phone.lifecycle('resumed');
    await expect.poll(() => bank.requests.map(({ status }) => status)).toContain(401);
    await store.click();
    await expect.poll(() => phone.outside.opened).toHaveLength(1);
    await expect(page.getByRole('button')).toHaveCount(1);
  });

  test('who cannot open the store for an update reads so, also when an approval was open', async ({
    page,
    bank,
    phone,
  }) => {
    await expect(page.getByRole('button', { name: 'ZALOGUJ SIĘ' })).toBeVisible();
    const letThrough = demandUpdate(bank, phone);
    await page.reload();
    await expect(page.getByRole('button', { name: 'ZALOGUJ SIĘ' })).toBeVisible();
    bank.orderInWeb({ title: 'Zaufany odbiorca', text: 'Halina Maj' });
    await expect(page.getByRole('heading', { name: 'Szczegóły autoryzacji' })).toBeVisible();
    letThrough();
    phoneAnswers(phone, 'openStore', () => Promise.reject(new HostError('failed', 'There is no store.')));
    await press(page, 'PRZEJDŹ DO SKLEPU');
    await expect(page.getByRole('alert')).toContainText('Nie udało się otworzyć sklepu.');
  });
});
