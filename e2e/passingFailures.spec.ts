import type { Locator, Page } from '@playwright/test';
import type { Bank } from '../bank/index.ts';
import type { Phone } from '../host/phone.ts';
import { expect, logIn, mainMenu, press, test, typeCode } from './fixtures.ts';

interface Customer {
  page: Page;
  bank: Bank;
  phone: Phone;
}

interface Moment {
  /** Leads from home to where the customer acts. */
  prepare?: (customer: Customer) => Promise<void>;
  /** What the customer does, and does again where it did not succeed. */
  act: (customer: Customer) => Promise<unknown>;
  /** What is in sight once `act` has succeeded. */
  success: (page: Page) => Locator;
}

const loginButton = (page: Page) => page.getByRole('button', { name: 'ZALOGUJ SIĘ' });
const profile = (page: Page) => page.getByRole('button', { name: /zmień profil$/ });

const moments: Record<string, Moment> = {
  'the start': { act: ({ page }) => page.reload(), success: loginButton },
  'the login': {
    async prepare({ page }) {
      await press(page, 'Więcej');
      await press(page, 'Wyloguj');
      await press(page, 'ZALOGUJ SIĘ');
    },
    act: ({ page, bank }) => typeCode(page, bank.customer.pin),
    success: mainMenu,
  },
  'a change of profile': {
    async act({ page }) {
      await profile(page).click();
      const profiles = page.getByRole('dialog').getByRole('button', { name: /^(Joanna|Pracownia)/ });
      await profiles.filter({ hasNotText: 'wybrany' }).click();
    },
    success: profile,
  },
  'a return to the application': {
    async act({ phone }) {
      phone.lifecycle('paused');
      phone.lifecycle('resumed');
    },
    success: mainMenu,
  },
};

/** All that can be pressed, in its order. The customer tries again where he reads that something has failed. */
async function offersOf(page: Page): Promise<string> {
  for (const retry of await page.getByRole('button', { name: 'SPRÓBUJ PONOWNIE' }).all())
    await retry.click({ timeout: 1000 }).catch(() => {});
  const lines = (await page.locator('body').ariaSnapshot()).split('\n').map((line) => line.trim());
  return lines.filter((line) => /^- '?(button|switch)/.test(line) && !line.includes('[disabled]')).join('\n');
}

/** The application gives up what fails, or asks again for what it lacks. */
async function passTime(page: Page): Promise<void> {
  await page.clock.fastForward(5000);
  // What the application asks then goes out in real time.
  await page.waitForTimeout(200);
}

/** Opens one menu after the other, the login screen's first if the customer is there, and ends on home. */
async function visitMenus({ page, bank }: Customer, visit: (menu: string) => Promise<void>): Promise<void> {
  // The bank turns away a phone whose clock is off by minutes.
  await page.clock.setSystemTime(Date.now());
  if (await loginButton(page).isVisible()) {
    await visit('Logowanie');
    await logIn(page, bank.customer.pin);
  }
  const profileName = (await profile(page).innerText()).replaceAll('\n', ' ');
  for (const menu of ['Start', 'Przelew', 'Więcej', 'Logowanie i bezpieczeństwo']) {
    await press(page, menu);
    await visit(`${profileName}: ${menu}`);
  }
  await press(page, 'Cofnij');
  await press(page, 'Start');
}

test.use({ start: 'activated' });

for (const [name, { prepare, act, success }] of Object.entries(moments))
  test(`no menu lacks what one call could not tell at ${name}`, async ({ page, bank, phone }) => {
    test.setTimeout(600_000);
    const customer = { page, bank, phone };

    /** Goes through the moment while the bank has this fault; it passes when the application has given up. */
    async function goThrough(fault?: { method: string; path: string }): Promise<void> {
      await prepare?.(customer);
      bank.requests.length = 0;
      if (fault) bank.fail({ kind: 'error', status: 500, times: Number.POSITIVE_INFINITY, ...fault });
      await act(customer);
      for (let times = 0; times < 4; times++) await passTime(page);
      bank.faults.length = 0;
      await expect(async () => {
        if (!(await success(page).isVisible())) await act(customer);
        await expect(success(page)).toBeVisible({ timeout: 3000 });
      }).toPass();
    }

    await page.clock.install();
    await page.reload();
    await logIn(page, bank.customer.pin);
    const healthy = new Map<string, string>();
    const calls = new Map<string, { method: string; path: string }>();
    // Once for each of two profiles.
    for (let times = 0; times < 2; times++) {
      await goThrough();
      for (const { method, path } of bank.requests) {
        const anyPath = path.replace(/\d{3,}/g, '*');
        calls.set(`${method} ${anyPath}`, { method, path: anyPath });
      }
      await visitMenus(customer, async (menu) => {
        for (let offers = ''; offers !== healthy.get(menu); offers = await offersOf(page)) {
          healthy.set(menu, offers);
          await passTime(page);
        }
      });
    }

    for (const [call, fault] of calls)
      await test.step(call, async () => {
        await goThrough(fault);
        await visitMenus(customer, (menu) =>
          expect
            .poll(
              async () => {
                await passTime(page);
                return offersOf(page);
              },
              { message: `${menu}, after ${call}` },
            )
            .toBe(healthy.get(menu)),
        );
      });
  });

test('a page asks now and then for what it lacks, and only while the customer sees it', async ({
  page,
  bank,
  phone,
}) => {
  await page.clock.install();
  await page.reload();
  const fail = (path: string) =>
    bank.fail({ kind: 'error', status: 500, path, times: Number.POSITIVE_INFINITY });
  const minute = async () => {
    // The bank turns away a phone whose clock is off by minutes.
    await page.clock.setSystemTime(Date.now());
    bank.requests.length = 0;
    for (let times = 0; times < 12; times++) await passTime(page);
    return bank.requests.filter(({ status }) => status === 500).length;
  };
  fail('accounts');
  await logIn(page, bank.customer.pin);
  await press(page, 'Przelew');
  const entry = page.getByRole('button', { name: 'Podatkowy' });
  await expect(entry).toBeDisabled();
  phone.lifecycle('paused');
  await minute();
  expect(await minute(), 'he left before the last try failed').toBe(0);
  phone.lifecycle('resumed');
  await expect(page.getByRole('button', { name: 'Zlecenia stałe' })).toBeEnabled();
  const tries = await minute();
  expect(tries).toBeGreaterThan(1);
  expect(tries).toBeLessThan(6);
  phone.lifecycle('paused');
  await passTime(page);
  expect(await minute(), 'he has left the application').toBe(0);
  phone.lifecycle('resumed');
  await press(page, 'Więcej');
  await press(page, 'Wygląd aplikacji');
  await minute();
  expect(await minute(), 'what he sees lacks nothing').toBe(0);
  await press(page, 'Cofnij');
  await press(page, 'Przelew');
  bank.faults.length = 0;
  await expect.poll(() => passTime(page).then(() => entry.isEnabled())).toBe(true);

  fail('user');
  fail('currencies');
  await entry.click();
  await expect(page.getByText('Nie udało się zainicjalizować formularza.')).toBeVisible();
  bank.faults.pop();
  const payer = page.getByLabel('NAZWA PŁATNIKA');
  await expect.poll(() => passTime(page).then(() => payer.isVisible())).toBe(true);
  await expect(payer).toHaveValue('');
  bank.faults.pop();
  await expect.poll(() => passTime(page).then(() => payer.inputValue())).toBe('Joanna Wrońska');

  const parts = [
    {
      entry: 'Doładowanie telefonu',
      path: 'regulations/*',
      part: page.getByRole('checkbox', { name: /^Akceptuję/ }),
    },
    {
      entry: 'Odbiorcy',
      path: 'mobile-recharge-recipients',
      part: page.getByRole('button', { name: /^Mój telefon/ }),
    },
  ];
  for (const { entry, path, part } of parts)
    await test.step(entry, async () => {
      await press(page, 'Cofnij');
      fail(path);
      await press(page, entry);
      await expect.poll(() => bank.requests.at(-1)?.status).toBe(500);
      bank.faults.pop();
      await expect.poll(() => passTime(page).then(() => part.isVisible())).toBe(true);
    });

  await page.reload();
  fail('resources/*');
  await logIn(page, bank.customer.pin);
  await expect(page.getByText('Nie udało się pobrać produktów')).toBeVisible();
  bank.faults.pop();
  const product = page.getByRole('button', { name: 'SZCZEGÓŁY RACHUNKU' }).first();
  await expect.poll(() => passTime(page).then(() => product.isVisible())).toBe(true);
});
