import { cp, mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, expect, type Page } from '@playwright/test';
import { type Bank, startBank } from '../bank/index.ts';
import { openPhone, type Phone } from '../host/phone.ts';
import { serve } from '../host/server.ts';
import { test as base } from './finger.ts';

export { expect };

/** How far the customer is when the test begins. */
type Start = 'new' | 'activated' | 'logged in';

interface Fixtures {
  start: Start;
  /** Each test has a bank and a phone of its own; `page` shows the application on it. */
  bank: Bank;
  phone: Phone;
}

/** Holds what the phone and the bank keep, each in a folder of its own. */
type Folder = string;

export const test = base.extend<Fixtures & { folder: Folder }, { activated: () => Promise<Folder> }>({
  start: ['logged in', { option: true }],

  /** The customer activates his phone once for all tests of a worker; each goes on with a copy. */
  activated: [
    async ({ browser }, use) => {
      let made: Promise<Folder> | undefined;
      await use(() => {
        made ??= activateOnce(browser);
        return made;
      });
      if (made) await rm(await made, { recursive: true });
    },
    { scope: 'worker' },
  ],

  folder: [
    async ({ start, activated }, use) => {
      const folder = await makeFolder();
      if (start !== 'new') await cp(await activated(), folder, { recursive: true });
      await use(folder);
      await rm(folder, { recursive: true });
    },
    // A time of its own: the activation does not count as part of a worker's first journey.
    { timeout: 90_000 },
  ],

  bank: async ({ folder }, use) => {
    const bank = await startBank({ folder: join(folder, 'bank') });
    await use(bank);
    await bank.close();
  },

  phone: async ({ folder, bank }, use) => {
    const phone = openPhone({ folder: join(folder, 'phone'), settings: { ...bank.settings } });
    await use(phone);
    await phone.close();
  },

  page: async ({ page, phone, bank, start }, use, journey) => {
    const failures: string[] = [];
    page.on('console', (line) => {
      if (line.type() !== 'debug') failures.push(line.text());
    });
    const uncaught: string[] = [];
    page.on('pageerror', ({ message }) => expectedErrors.test(message) || uncaught.push(message));
    const close = await open(page, phone);
    if (start === 'logged in') await logIn(page, bank.customer.pin);
    await use(page);
    await close();
    if (journey.status !== journey.expectedStatus) console.log(failures.join('\n'));
    expect(uncaught).toEqual([]);
  },
});

/** A clock that comes after the page stops none of its timers, and a page without its host says so in the console. */
const expectedErrors = /^(executing a cancelled action|The host cannot be reached\.)$/;

async function open(page: Page, phone: Phone): Promise<() => Promise<void>> {
  const { url, close } = await serve(phone, { dist: 'dist', port: 0 });
  await page.goto(url);
  return close;
}

async function activateOnce(browser: Browser): Promise<Folder> {
  const folder = await makeFolder();
  const bank = await startBank({ folder: join(folder, 'bank') });
  const phone = openPhone({ folder: join(folder, 'phone'), settings: { ...bank.settings } });
  const page = await browser.newPage();
  const close = await open(page, phone);
  await activate(page, bank);
  await page.close();
  await close();
  await phone.close();
  await bank.close();
  return folder;
}

const makeFolder = () => mkdtemp(join(tmpdir(), 'journey-'));

/** From the first screen to the one that asks for the activation code. */
export async function openCodeEntry(page: Page): Promise<void> {
  await press(page, 'AKTYWUJ APLIKACJĘ');
  for (const title of ['Zaloguj się do bankowości', 'Wybierz opcję Ustawienia']) {
    await page.getByRole('heading', { name: title }).waitFor();
    await press(page, 'DALEJ');
  }
  await press(page, 'ROZPOCZNIJ AKTYWACJĘ');
  await page.getByRole('heading', { name: 'Podaj kod autoryzacyjny' }).waitFor();
}

/** Types code and PIN. */
export async function enterCodes(page: Page, code: string, pin: string): Promise<void> {
  await typeCode(page, code);
  await press(page, 'DALEJ');
  await page.getByRole('heading', { name: 'Podaj kod PIN' }).waitFor();
  await typeCode(page, pin);
}

/** From the first screen to the one that says that the phone is active. */
export async function activate(page: Page, { customer }: Bank): Promise<void> {
  await openCodeEntry(page);
  await enterCodes(page, customer.activationCode, customer.pin);
  await page.getByText('Twoja aplikacja jest już aktywna.').waitFor();
}

export async function logIn(page: Page, pin: string): Promise<void> {
  await press(page, 'ZALOGUJ SIĘ');
  const panel = page.getByRole('dialog', { name: 'Podaj kod PIN' });
  await panel.waitFor();
  await typeCode(page, pin);
  await mainMenu(page).waitFor();
}

/** From the home screen to the page of the service. */
export async function switchBlikOn(page: Page, pin: string): Promise<void> {
  await press(page, 'Więcej');
  await press(page, 'BLIK');
  const service = page.getByRole('switch', { name: 'Usługa BLIK' });
  await page.getByText('Usługa BLIK').click();
  await press(page, 'DALEJ');
  await expect(page.getByRole('dialog', { name: 'Usługa BLIK' })).toContainText('regulamin');
  await page.getByText('Akceptuję').click();
  await press(page, 'DALEJ');
  await expect(service).not.toBeChecked();
  await expect(page.getByRole('dialog', { name: 'Podaj kod PIN' })).toBeFocused();
  await typeCode(page, pin);
  await expect(service).toBeChecked();
}

/** On the home screen, where the customer now finds BLIK. */
export async function startWithBlik(page: Page, pin: string): Promise<void> {
  await switchBlikOn(page, pin);
  await press(page, 'Cofnij');
  await press(page, 'Start');
}

/** Stands on the home screen alone: the customer is logged in. */
export const mainMenu = (page: Page) => page.getByRole('navigation', { name: 'Menu główne' });

/** On the computer's keyboard, which is quicker than tapping the keypad. After a refusal that rests for a moment. */
export async function typeCode(page: Page, code: string): Promise<void> {
  // A panel may still be on its way, or a page that closes lie over the keypad: what is typed before is lost.
  await page.getByText('Wpisane cyfry').last().waitFor();
  await page.getByRole('button', { name: '0', exact: true }).last().click({ trial: true });
  await expect(page.locator('[data-resting]')).toHaveCount(0);
  await page.keyboard.type(code);
}

/** Taps a button. The page that slides over another one comes last in the document. */
export async function press(page: Page, name: string): Promise<void> {
  const inReach = page.locator(':not([inert] *)');
  await page.getByRole('button', { name, exact: true }).and(inReach).last().click();
}

/** Goes back from what has come by itself: the application waits until there was time to read it. */
export async function readAndGoBack(page: Page): Promise<void> {
  const time = Date.now() + 800;
  await expect.poll(() => Date.now()).toBeGreaterThan(time);
  await press(page, 'Cofnij');
}

/** From home to the form of a transfer that lacks only its sum. */
export async function openTransfer(page: Page): Promise<void> {
  await press(page, 'Przelewy Krajowy');
  await page.getByLabel('NAZWA ODBIORCY').fill('Marek Zieliński');
  await page.getByLabel('NUMER RACHUNKU').fill('36 1990 0001 0000 0000 2417 4417');
}

/** From home to the page on which the customer signs a transfer. */
export async function orderTransfer(page: Page, sum: string): Promise<void> {
  await openTransfer(page);
  await page.getByRole('textbox', { name: 'KWOTA', exact: true }).fill(sum);
  await press(page, 'DALEJ');
  await page.getByRole('button', { name: 'PODPISZ I WYŚLIJ' }).waitFor();
}

/** From now on the phone answers so; where that is `undefined`, as it does itself. */
export function phoneAnswers(
  phone: Phone,
  method: string,
  answer: (args: Record<string, unknown>) => unknown,
): void {
  const run = phone.run.bind(phone);
  phone.run = async (channel, name, args, call) => {
    const given = name === method ? await answer(args) : undefined;
    return given === undefined ? run(channel, name, args, call) : given;
  };
}

/** Keeps calls to this path of the bank on their way, until the returned function lets them through. */
export function holdBack(phone: Phone, path: string): () => void {
  let letThrough = () => {};
  const isFree = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  phoneAnswers(phone, 'send', ({ url }) =>
    new URL(String(url)).pathname.endsWith(path) ? isFree : undefined,
  );
  return letThrough;
}
