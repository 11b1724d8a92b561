/*
 * Plays the studio's side of the bank's history, one day at a time, by entering payments into the
 * books it is given. companyDay leads: wages, payments with a fixed date and tax can fall on their
 * day whatever the weekday, while invoices and purchases are left to chance on weekdays. Each part
 * builds its own Random from a purpose and the day. The balance is read last, so that it counts
 * what the day has brought.
 */
import { accountPlans } from './accounts.ts';
import type { Books, Entry, OperationKind, Party } from './books.ts';
import { addDays, type Day, monthName, weekday, workingDay } from './days.ts';
import { isPayday, salaryOf } from './homeLife.ts';
import { clients, people } from './people.ts';
import { taxAccountOf } from './profiles.ts';
import { Random } from './random.ts';

const { home, company, vat } = accountPlans;

const treasury = taxAccountOf(company.owner);

const wares = [
  'zastawa stołowa, 24 nakrycia',
  'kafle ręcznie malowane',
  'warsztaty ceramiczne',
  'misy i patery',
  'donice szkliwione',
  'filiżanki z logo',
];

/**
 * Keeps amounts to two decimal places, as the tax share of a gross price seldom divides evenly.
 */
const round = (value: number): number => Math.round(value * 100) / 100;

function invoice(books: Books, day: Day): void {
  const random = new Random(`invoice ${day}`);
  const client = random.pick(clients);
  const gross = random.price(620, 8_900);
  const number = `FV ${random.whole(1, 38)}/${day.slice(5, 7)}/${day.slice(0, 4)}`;
  const title = `${number}, ${random.pick(wares)}`;
  // The gross price is 123 parts, 23 of them tax: a gross of 1 230 holds 230.
  const tax = round((gross * 23) / 123);
  const split = random.chance(0.4) ? { nip: client.nip, invoice: number, vat: tax } : undefined;
  const entry = { day, kind: 'incoming' as const, other: client, title };
  books.enter({ ...entry, account: company, amount: gross, split });
  // A split payment leaves its tax part on the account that only pays taxes.
  if (!split) return;
  // The whole gross has already come in, so the tax is moved by two entries that cancel out. With
  // a gross of 1 230 the company keeps 1 000 and the tax account gains 230. Each row names the
  // account, the signed amount and the account on the other side.
  const parts: [typeof vat, number, typeof vat][] = [
    [company, -tax, vat],
    [vat, tax, company],
  ];
  for (const [account, amount, other] of parts) {
    const party = { name: other.owner.name, nrb: other.nrb };
    books.enter({ account, day, kind: 'own', amount, other: party, title: `Podatek VAT z ${number}` });
  }
}

/**
 * Leaves out the account and the day, which companyDay adds. Amounts are given as positive costs
 * and pay turns their sign.
 */
function onDate(day: Day): Omit<Entry, 'account' | 'day'>[] {
  const random = new Random(`company ${day}`);
  const month = monthName(day);
  // For days 1 to 28, going back 28 days always lands in the month before, as no month is shorter
  // than that.
  const before = monthName(addDays(day, -28));
  const pay = (other: Party, amount: number, title: string, kind: OperationKind = 'transfer') => ({
    kind,
    other,
    amount: -amount,
    title,
  });
  switch (Number(day.slice(8))) {
    case 3:
      return [pay(people.studio, 3_690, `Najem pracowni, Garncarska 4a, ${month}`, 'standing')];
    case 6:
      return [pay(people.accountant, 738, `Obsługa księgowa, ${before}`)];
    case 12:
      return [pay(people.van, 1_389.5, 'Rata leasingu, umowa L/2041/19')];
    case 15:
      return [pay(people.insurance, 4_216.38, `Składki za ${before}`)];
    case 20:
      return [pay(treasury, 1_874, `PIT-4R za ${before}`, 'tax')];
    case 28:
      return [pay(people.courier, random.price(180, 940), `Przesyłki, ${month}`)];
    // February has no such day, so it brings no fee.
    case 30:
      return [pay({ name: 'Bank Lipowy' }, 29, 'Prowadzenie rachunku', 'fee')];
    default:
      return [];
  }
}

function salaries(books: Books, day: Day): void {
  // Payday falls between the 10th and the 12th, so 25 days earlier is always in the month before.
  const title = `Wynagrodzenie za ${monthName(addDays(day, -25))}`;
  const own = { name: home.owner.name, nrb: home.nrb };
  // The owner's wage comes from salaryOf, which homeDay also uses for the matching income, so both
  // sides of the transfer agree.
  const wages: [Party, number][] = [
    [own, salaryOf(day)],
    [people.potter, 5_980],
    [people.painter, 5_420],
  ];
  for (const [other, amount] of wages)
    books.enter({ account: company, day, kind: 'transfer', amount: -amount, other, title });
}

function payTax(books: Books, day: Day): void {
  const title = `VAT-7 za ${monthName(addDays(day, -28))}`;
  // Pays four fifths of what the tax account holds, in whole złoty: 1 000.50 gives 800, and the
  // remainder stays there.
  const held = Math.floor(books.balance(vat) * 0.8);
  const rest = new Random(`vat ${day}`).whole(900, 3_200);
  const entry = { day, kind: 'tax' as const, other: treasury, title };
  // An account that is empty or holds next to nothing would give a payment of zero, so none is
  // entered.
  if (held > 0) books.enter({ ...entry, account: vat, amount: -held });
  books.enter({ ...entry, account: company, amount: -rest });
}

/** A day of the studio: clients pay, clay and wages cost. */
export function companyDay(books: Books, day: Day): void {
  const random = new Random(`studio ${day}`);
  if (isPayday(day)) salaries(books, day);
  for (const payment of onDate(day)) books.enter({ account: company, day, ...payment });
  // The 25th, or the Monday after it when it falls on a weekend: a Saturday the 25th pays on the
  // 27th.
  if (workingDay(`${day.slice(0, 8)}25`) === day) payTax(books, day);
  // Must stay below the dated payments, which also happen on weekends. Everything further down,
  // the balance check included, is for weekdays.
  if (weekday(day) > 5) return;
  if (random.chance(0.72)) invoice(books, day);
  if (random.chance(0.16)) {
    const title = `Glina i szkliwa, zamówienie ${random.whole(1_000, 9_999)}`;
    const amount = -random.price(420, 3_600);
    books.enter({ account: company, day, kind: 'transfer', amount, other: people.clay, title });
  }
  if (random.chance(0.35)) {
    const places = [
      'Stacja Paliw Rondo',
      'Hurtownia Opakowań Pudełko',
      'Sklep Narzędziowy Dłuto',
      'Papierniczy Kleks',
    ];
    const amount = -random.price(24, 460);
    const other = { name: random.pick(places) };
    // The card was used the day before the booking, so a purchase booked on Monday was made on
    // Sunday.
    const spent = addDays(day, -1);
    books.enter({ account: company, day, kind: 'card', amount, other, title: 'Zakupy firmowe', spent });
  }
  // A good month pays for the studio's new kiln and shelves, a poor one is lent money by its owner.
  const left = books.balance(company);
  // The purchase needs more than 120 000 on the account, so over 81 500 is left after it. It can
  // happen again on any later weekday that finds the balance above the limit.
  const machines = { name: 'Piecownia Żar sp. z o.o.', nrb: people.clay.nrb };
  if (left > 120_000)
    books.enter({
      account: company,
      day,
      kind: 'transfer',
      amount: -38_500,
      other: machines,
      title: 'Piec do ceramiki',
    });
}
