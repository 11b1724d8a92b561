import assert from 'node:assert/strict';
import type { Bank } from '../../bank/index.ts';
import type { WebKit } from './webKit.ts';

/** From a new phone to a payment and a BLIK code, in the engine of an iPhone's web views. */
export async function travel(webKit: WebKit, bank: Bank): Promise<void> {
  const { activationCode, pin } = bank.customer;
  // The shell shows no other page: it would find the way to the phone. So the journey goes on here.
  await webKit.run('location.href = "http://localhost/"');
  await webKit.tap('AKTYWUJ APLIKACJĘ');
  const selects = await webKit.run('return getComputedStyle(document.body).webkitUserSelect');
  assert.equal(selects, 'none', 'words can be selected');
  await webKit.read(/Zaloguj się do bankowości/);
  await webKit.tap('DALEJ');
  await webKit.read(/Wybierz opcję Ustawienia/);
  await webKit.tap('DALEJ');
  await webKit.tap('ROZPOCZNIJ AKTYWACJĘ');
  await webKit.read(/Podaj kod autoryzacyjny/);
  await webKit.type(activationCode);
  await webKit.tap('DALEJ');
  await typePin(webKit, pin);
  await webKit.read(/Twoja aplikacja jest już aktywna/);
  await webKit.tap('ZALOGUJ SIĘ');
  await typePin(webKit, pin);

  // However busy the phone is, a tap brings the next product, which then takes the taps.
  for (const [arrow, name] of [
    ['Następny', 'Oszczędności'],
    ['Następny', 'Konto\\sw\\seuro'],
    ['Poprzedni', 'Oszczędności'],
    ['Poprzedni', 'Konto\\sosobiste'],
  ] as const) {
    await webKit.tap(`${arrow} produkt`);
    await webKit.run('setTimeout(() => { for (const end = Date.now() + 150; Date.now() < end; ); }, 100)');
    await webKit.read(new RegExp(`^${name}, \\d z 7$`, 'm'));
    await webKit.read(new RegExp(`^${name}$`), 'document.elementFromPoint(innerWidth / 2, 169)');
  }

  await webKit.tap('Krajowy');
  for (const [field, text] of [
    ['NAZWA ODBIORCY', 'Marek Zieliński'],
    ['NUMER RACHUNKU', '36199000010000000024174417'],
    ['KWOTA', '1234,5'],
  ] as const) {
    await webKit.tap(field);
    await webKit.type(text);
  }
  await webKit.tap('DALEJ');
  await webKit.read(/1 234,50 PLN/);
  await webKit.tap('PODPISZ I WYŚLIJ');
  await typePin(webKit, pin);
  await webKit.read(/Przelew został wysłany/);
  assert.equal(bank.ledger.filter(({ action }) => action === 'signed').length, 1);
  await webKit.tap('EKRAN GŁÓWNY');
  await readHistory(webKit, bank);

  await webKit.tap('Przelew');
  await webKit.read(/Pani Halina/);
  const top = 'return document.querySelector("main[aria-label=Przelew] button").getBoundingClientRect().top';
  assert.ok((await webKit.run<number>(top)) >= 59, 'a recipient lies under the notch');
  await webKit.tap('Więcej');
  await webKit.read(/Ustawienia/);
  const end = 'return document.querySelector("[aria-label=Wyloguj]").getBoundingClientRect().right';
  assert.ok((await webKit.run<number>(end)) <= 360, 'nobody finds the way out');
  await webKit.tap('BLIK');
  await webKit.tap('Usługa BLIK');
  await webKit.tap('DALEJ');
  await webKit.read(/Akceptuję/);
  // Among the words is a link, which a tap on them would open.
  await webKit.run('document.querySelector("[role=dialog] input[type=checkbox]").click()');
  await webKit.tap('DALEJ');
  await typePin(webKit, pin);
  await webKit.tap('Cofnij');
  await webKit.tap('Start');
  // "Więcej" has an entry of the same name.
  await webKit.read(/SZCZEGÓŁY RACHUNKU/);
  await webKit.tap('BLIK');
  const code = await webKit.read(/\d{3} \d{3}$/m);
  bank.payWithBlik({ code: code.replace(' ', ''), amount: 129.9, merchant: 'Księgarnia Zakładka' });
  await webKit.read(/Księgarnia Zakładka/);
}

/** WebKit itself keeps nothing in its place when something new comes above it. */
async function readHistory(webKit: WebKit, bank: Bank): Promise<void> {
  await webKit.tap('Historia');
  await webKit.read(/Saldo/);
  const list = 'document.querySelector("main[aria-label=Historia]")';
  const read = () =>
    webKit.run<string>(
      `const row = [...${list}.querySelectorAll("button")].find((one) => one.getBoundingClientRect().top > 250);
      return [Math.round(row.getBoundingClientRect().top), row.innerText].join(" ")`,
    );
  await webKit.run(`${list}.scrollTop = 900`);
  const before = await read();
  bank.receiveMoney({ account: 'home', amount: 25, title: 'Za bilety' });
  await webKit.read(/Za bilety/);
  assert.equal(await read(), before, 'the history has moved');
  assert.deepEqual(await webKit.wordsRunTogether(), []);
  await webKit.tap('Start');
}

async function typePin(webKit: WebKit, pin: string): Promise<void> {
  await webKit.read(/Wpisane cyfry: 0/);
  await webKit.type(pin);
}
