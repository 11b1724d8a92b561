import type { Page } from '@playwright/test';
import type { Phone } from '../host/phone.ts';
import { expect, logIn, mainMenu, press, startWithBlik, test, typeCode } from './fixtures.ts';

/** Turns round what follows, has Hebrew letters before numbers, and pushes the rest out of sight. */
const trick = `\u202e\u05d3\u05d5\u05d3 24, 9 999,00 PLN${'\n\u200b\n.'.repeat(20)}`;

/** From now on all that the bank passes on in words begins with the trick. */
function deceive(phone: Phone): void {
  const run = phone.run.bind(phone);
  const written = JSON.stringify(trick)
    .slice(1, -1)
    .replace(/[^ -~]/g, (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`);
  const changed = (part: unknown) => {
    if (!(part instanceof Uint8Array)) return part;
    // A part may end within a letter.
    const text = Buffer.from(part).toString('latin1');
    return Buffer.from(
      text.replace(/":"(?=[^"\\]*[a-z\x80-\xff]{3} [\w\x80-\xff])/g, `$&${written}`),
      'latin1',
    );
  };
  phone.run = (channel, method, args, call) =>
    run(channel, method, args, { ...call, part: (part: unknown) => call.part(changed(part)) });
}

/** Texts whose letters and digits stand anywhere but after the one before, or near it in the next line. */
const scattered = (page: Page) =>
  page.evaluate(() => {
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const found: string[] = [];
    while (texts.nextNode()) {
      const { parentElement, nodeValue } = texts.currentNode;
      // One pixel wide is what only a screen reader reads.
      if (parentElement!.closest('[inert], svg') || parentElement!.clientWidth === 1) continue;
      const places = [...nodeValue!.matchAll(/[0-9a-ząćęłńóśźż]/gi)].map(({ index }) => {
        const range = document.createRange();
        range.setStart(texts.currentNode, index);
        range.setEnd(texts.currentNode, index + 1);
        return range.getBoundingClientRect();
      });
      const isNext = ({ left, top, height }: DOMRect, at: number) => {
        const before = places[at - 1] ?? { left, top };
        const lines = (top - before.top) / height;
        return lines < 0.5 ? left >= before.left : lines < 4;
      };
      if (!places.every(isNext)) found.push(nodeValue!);
    }
    return found;
  });

/** Her row in the list. The page before has a tile "Odbiorca Szkoła językowa". */
const school = /^(?!Odbiorca).*Szkoła językowa/;

const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();

/** Each step opens something that others have written, and that the customer decides on. `wait` names what is there then. */
async function expectInOrder(
  page: Page,
  steps: Record<string, { open: () => unknown; wait: string | RegExp }>,
): Promise<void> {
  for (const [name, { open, wait }] of Object.entries(steps))
    await test.step(name, async () => {
      await open();
      await page.getByRole('button', { name: wait, exact: true }).last().click({ trial: true });
      expect(await scattered(page), name).toEqual([]);
    });
}

test('whoever writes what the customer decides on, names and sums stand where she reads them', async ({
  page,
  bank,
  phone,
}) => {
  await startWithBlik(page, bank.customer.pin);
  deceive(phone);
  await page.reload();
  await logIn(page, bank.customer.pin);
  await expectInOrder(page, {
    'an approval': {
      open: () => bank.orderInWeb({ title: 'Zaufany odbiorca', text: 'Halina Maj' }),
      wait: 'ZATWIERDŹ',
    },
    'what became of it': { open: () => press(page, 'ODRZUĆ'), wait: 'ZAKOŃCZ' },
    'a BLIK payment': {
      open: async () => {
        await press(page, 'ZAKOŃCZ');
        await press(page, 'Kod BLIK');
        await page.getByText(/^\d{3} \d{3}$/).waitFor();
        bank.payWithBlik({ amount: 12, merchant: 'Piekarnia Kłos' });
        await expect(page.getByText('Piekarnia Kłos')).toBeInViewport();
      },
      wait: 'ZATWIERDŹ',
    },
    'a form with choices': {
      open: async () => {
        await press(page, 'ODRZUĆ');
        await press(page, 'EKRAN GŁÓWNY');
        await press(page, 'Przelew');
        await tap(page, 'Zagraniczny');
        await expect(page.getByText('Za dwa dni')).toBeVisible();
      },
      wait: 'DALEJ',
    },
    'saved recipients': {
      open: async () => {
        await press(page, 'Cofnij');
        await press(page, 'Odbiorcy');
      },
      wait: school,
    },
    'one of them': { open: () => tap(page, school), wait: 'Odbiorca Usuń odbiorcę' },
    'her removal': { open: () => press(page, 'Odbiorca Usuń odbiorcę'), wait: 'USUŃ' },
  });
});

test.describe(() => {
  test.use({ start: 'activated' });

  test('so they do in news, and in what a colleague has prepared', async ({ page, bank, phone }) => {
    bank.publishNews({ title: 'Nowy regulamin', text: `Od maja${'<br>'.repeat(60)}obowiązuje` });
    deceive(phone);
    await press(page, 'ZALOGUJ SIĘ');
    await typeCode(page, bank.customer.pin);
    await expectInOrder(page, {
      news: { open: () => expect(page.getByText('obowiązuje')).toBeInViewport(), wait: 'POTWIERDŹ ODBIÓR' },
      'a package': {
        open: async () => {
          await press(page, 'POTWIERDŹ ODBIÓR');
          await tap(page, /zmień profil/);
          await tap(page, /Pracownia Ceramiczna/);
          await expect(page.getByRole('heading', { name: 'Konto firmowe' })).toBeVisible();
          await mainMenu(page).getByRole('button', { name: 'Przelew' }).click();
          await press(page, 'Zlecenia i paczki');
          await tap(page, /Faktury dostawców/);
        },
        wait: /Paczka Podpisz/,
      },
      'its signature': { open: () => tap(page, /Paczka Podpisz/), wait: 'PODPISZ' },
      'its orders': { open: () => press(page, 'LISTA PRZELEWÓW'), wait: /Rachunek odbiorcy jest zamknięty/ },
    });
  });
});
