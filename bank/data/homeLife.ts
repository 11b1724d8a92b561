/*
 * Plays a private person's side of the bank's history, one day at a time, by entering income and
 * spending into the books. homeDay leads: salary, dated bills, a loan instalment, habits, travel,
 * a yearly refund and month-end interest come first. Then the balance decides whether money moves
 * to or from savings, so that step has to stay last. Habits draw on a table of probabilities, and
 * bills follow the day of the month. The salary and payday rules also serve the company's side,
 * which keeps both accounts in step.
 */
import { accountPlans } from './accounts.ts';
import type { Books, Entry, OperationKind, Party } from './books.ts';
import { addDays, type Day, monthName, weekday, workingDay } from './days.ts';
import type { Instalment } from './loan.ts';
import { people } from './people.ts';
import { Random } from './random.ts';

const { home, savings, euro, company } = accountPlans;

interface Habit {
  /** Probability on a day. */
  often: number;
  /**
   * The same for Saturday and Sunday; when left out, often holds for the whole week.
   */
  weekend?: number;
  kind: OperationKind;
  places: readonly string[];
  /**
   * Bounds of the price in złoty. Cash ignores them and picks a round sum instead.
   */
  from: number;
  to: number;
  title: string;
}

/**
 * Stands apart from the list because spend also falls back on it on a day without a card payment.
 * Its kind must stay card for that to work.
 */
const bread: Habit = {
  often: 0.28,
  kind: 'card',
  places: ['Piekarnia Rogalik', 'Cukiernia Ptyś i Eklerka'],
  from: 5,
  to: 42,
  title: 'Pieczywo',
};

const habits: readonly Habit[] = [
  {
    often: 0.42,
    weekend: 0.6,
    kind: 'card',
    places: ['Delikatesy Pod Lipą', 'Sklep Spożywczy Agrest', 'Warzywa i Owoce u Haliny', 'Sklep Mniam'],
    from: 28,
    to: 260,
    title: 'Zakupy spożywcze',
  },
  bread,
  {
    often: 0.16,
    weekend: 0.34,
    kind: 'card',
    places: ['Kawiarnia Filiżanka', 'Bar Mleczny Kasza', 'Pierogarnia Babci Zosi', 'Bistro Zielony Groszek'],
    from: 14,
    to: 148,
    title: 'Gastronomia',
  },
  {
    often: 0.14,
    weekend: 0.04,
    kind: 'card',
    places: ['Bilety miejskie Kraków'],
    from: 4,
    to: 20,
    title: 'Bilet komunikacji miejskiej',
  },
  { often: 0.06, kind: 'card', places: ['Stacja Paliw Rondo'], from: 140, to: 340, title: 'Paliwo' },
  {
    often: 0.06,
    kind: 'card',
    places: ['Apteka Rumiankowa', 'Przychodnia Lipowa'],
    from: 12,
    to: 180,
    title: 'Zdrowie',
  },
  {
    often: 0.07,
    weekend: 0.12,
    kind: 'blik',
    places: ['Księgarnia Sowa i Spółka', 'Kino Kalejdoskop', 'sklep Len i Bawełna', 'Kwiaciarnia Malwa'],
    from: 22,
    to: 320,
    title: 'Zamówienie internetowe',
  },
  {
    often: 0.05,
    kind: 'cash',
    places: ['Bankomat, Rynek Podgórski 3'],
    from: 0,
    to: 0,
    title: 'Wypłata gotówki',
  },
];

const friendlyReasons = [
  'Zrzutka na prezent',
  'Za kino',
  'Za obiad',
  'Bilety na koncert',
  'Za wspólny wyjazd',
];

/** What she pays herself for her work in the studio; the same sum leaves the company's account. */
export const salaryOf = (day: Day): number =>
  Math.round(10_380 * 1.04 ** Math.max(0, Number(day.slice(0, 4)) - 2024));

/** Salaries come on the tenth, or on the next working day. */
export const isPayday = (day: Day): boolean => workingDay(`${day.slice(0, 8)}10`) === day;

/**
 * Gives a list, empty on most days, of payments without account and day, which homeDay adds.
 */
function onDate(day: Day): Omit<Entry, 'account' | 'day'>[] {
  const random = new Random(`home ${day}`);
  const month = monthName(day);
  const pay = (kind: OperationKind, other: Party, amount: number, title: string) => [
    { kind, other, amount: -amount, title },
  ];
  // Bills that come every second month share them out: energy in odd months, gas in even ones.
  const odd = Number(day.slice(5, 7)) % 2 === 1;
  switch (Number(day.slice(8))) {
    case 3:
      return pay('transfer', people.internet, 69.9, `Internet, ${month}, umowa 118204`);
    case 5:
      return pay('standing', people.landlady, 2_350, `Czynsz najmu, ul. Lipowa 18/7, ${month}`);
    case 8:
      return pay('transfer', people.school, 320, `Kurs hiszpańskiego, ${month}`);
    case 17:
      return odd
        ? pay('transfer', people.energy, random.price(168, 296), 'Faktura za energię, klient 4471903')
        : [];
    case 19:
      return odd ? [] : pay('transfer', people.gas, random.price(74, 210), 'Faktura za gaz, klient 90021745');
    case 22:
      return pay('recharge', { name: 'Sieć Echo' }, 50, 'Doładowanie telefonu 555 100 247');
    case 27:
      return odd ? pay('transfer', people.mother, 200, 'Dla mamy') : [];
    default:
      return [];
  }
}

function spend(books: Books, day: Day): void {
  const random = new Random(`habits ${day}`);
  // December makes every habit a quarter more likely: weekend groceries go from 0.6 to 0.75.
  const festive = day.slice(5, 7) === '12' ? 1.25 : 1;
  // Every habit is tried separately, so a day can bring several of them but each at most once.
  const wanted = habits.filter(({ often, weekend = often }) =>
    random.chance((weekday(day) > 5 ? weekend : often) * festive),
  );
  // Every day something is paid by card, and so held until the next.
  if (!wanted.some(({ kind }) => kind === 'card')) wanted.push(bread);
  for (const habit of wanted) {
    // A cash machine gives out notes, so its sums are round.
    const amount =
      habit.kind === 'cash' ? random.pick([50, 100, 200, 300]) : random.price(habit.from, habit.to);
    // Each part is drawn from 10 upwards and so has two digits without padding. Only BLIK payments
    // keep the time.
    const time = `${random.whole(10, 21)}:${random.whole(10, 59)}:${random.whole(10, 59)}`;
    books.enter({
      account: home,
      day,
      kind: habit.kind,
      amount: -amount,
      other: { name: random.pick(habit.places) },
      title: habit.title,
      // Card payments are booked on the day after.
      spent: habit.kind === 'card' ? addDays(day, -1) : undefined,
      time: habit.kind === 'blik' ? time : undefined,
    });
  }
  if (random.chance(0.09)) {
    const friend = random.pick([people.friend, people.colleague, people.brother]);
    // Decides the direction: plus means the friend pays her, minus that she sends money by phone.
    const sign = random.chance(0.5) ? 1 : -1;
    // Steps of 5 keep the sums round: a draw of 7 makes 35 złoty.
    const amount = sign * random.whole(3, 24) * 5;
    books.enter({
      account: home,
      day,
      kind: sign > 0 ? 'incoming' : 'phone',
      amount,
      other: friend,
      title: random.pick(friendlyReasons),
    });
  }
}

/**
 * The sign of the amount gives the direction: plus goes from home to savings, minus brings money
 * back. Two entries of equal size and opposite sign are made, each naming the other account, so
 * the total of both accounts doesn't change.
 */
function move(books: Books, day: Day, amount: number, title: string): void {
  const [from, to] = amount > 0 ? [home, savings] : [savings, home];
  const sum = Math.abs(amount);
  const other = (plan: typeof home) => ({ name: plan.owner.name, nrb: plan.nrb });
  books.enter({ account: from, day, kind: 'own', amount: -sum, other: other(to), title });
  books.enter({ account: to, day, kind: 'own', amount: sum, other: other(from), title });
}

function travel(books: Books, day: Day): void {
  const random = new Random(`travel ${day}`);
  const [, month, date] = day.split('-').map(Number) as [number, number, number];
  const exchange = { name: 'Kantor Banku Lipowego' };
  // Buys euro on the 24th of March, June, September and December.
  if (date === 24 && month % 3 === 0)
    books.enter({
      account: euro,
      day,
      kind: 'incoming',
      amount: 180,
      other: exchange,
      title: 'Zakup 180 EUR',
    });
  // From the 5th to the 15th of July, when she pays in euro every day as long as the balance
  // allows. On other days chance decides.
  const away = month === 7 && date > 4 && date < 16;
  if (away || random.chance(0.02)) {
    const places = ['Trattoria Limone, Bolonia', 'Museo della Ceramica, Faenza', 'Gelateria Stella, Rimini'];
    const amount = -random.price(6, 58);
    const [kind, title] = ['card', 'Płatność w euro'] as const;
    const spent = addDays(day, -1);
    // Prices are drawn up to 58, so with more than 80 on the account a payment can't overdraw it.
    // Otherwise the day passes without one.
    if (books.balance(euro) > 80)
      books.enter({ account: euro, day, kind, amount, other: { name: random.pick(places) }, title, spent });
  }
}

/** A day of Joanna's life, as her bank sees it. */
export function homeDay(books: Books, day: Day, instalment: Instalment | undefined): void {
  // The other half of the transfer that salaries enters for the company. Day, sum and title are
  // worked out in the same way there, so a change to one side must be made on both.
  if (isPayday(day)) {
    const title = `Wynagrodzenie za ${monthName(addDays(day, -25))}`;
    const other = { name: company.owner.name, nrb: company.nrb };
    books.enter({ account: home, day, kind: 'incoming', amount: salaryOf(day), other, title });
  }
  for (const payment of onDate(day)) books.enter({ account: home, day, ...payment });
  // The caller passes an instalment only for a day when one is due; without it nothing is booked.
  if (instalment) {
    const other = { name: 'Bank Lipowy' };
    const title = `Rata ${instalment.number} kredytu gotówkowego`;
    books.enter({ account: home, day, kind: 'loan', amount: -instalment.amount, other, title });
  }
  spend(books, day);
  travel(books, day);
  // Once a year, on 14 May, for the tax year before: a refund in 2026 names 2025.
  if (day.endsWith('-05-14')) {
    const refund = new Random(`refund ${day}`).whole(420, 1_350);
    const title = `Zwrot podatku PIT-37 za ${Number(day.slice(0, 4)) - 1} rok`;
    books.enter({ account: home, day, kind: 'incoming', amount: refund, other: people.taxOffice, title });
  }
  // If tomorrow is a first, today is the last day of its month, whatever the month's length.
  if (addDays(day, 1).endsWith('-01')) {
    // The yearly percent is divided by 100 and by 12 months, and 0.81 is what tax leaves. A
    // balance of 20 000 at a rate of 3 would bring 40.50. The balance of this one day counts for
    // the whole month.
    const interest = (books.balance(savings) * savings.rate * 0.81) / 1200;
    const other = { name: 'Bank Lipowy' };
    const title = `Odsetki za ${monthName(day)}`;
    books.enter({
      account: savings,
      day,
      kind: 'interest',
      amount: Math.round(interest * 100) / 100,
      other,
      title,
    });
  }
  // What is left over goes to the savings; a thin month takes some of it back.
  const left = books.balance(home);
  // On the 12th the salary has always arrived. Whole hundreds above 6 500 are put aside: 8 950
  // moves 2 400 and leaves 6 550. Below 2 800, on whatever day, steps of 500 bring the account
  // back to at least 3 800: 2 500 takes 1 500 and ends at 4 000. The gaps between limits and
  // targets keep small changes from moving money back and forth.
  if (day.endsWith('-12') && left > 7_500)
    move(books, day, Math.floor((left - 6_500) / 100) * 100, 'Oszczędności');
  else if (left < 2_800) move(books, day, -Math.ceil((3_800 - left) / 500) * 500, 'Z oszczędności');
}
