/*
 * Turns words typed at a terminal into calls to a running bank, and so plays the shops, the
 * colleagues, the web banking and the passing of time around the customer. A command gets the bank
 * and its arguments as text, reads them, acts, and returns a line to print. Whatever it throws
 * becomes the error that the terminal shows, so arguments are checked before the bank is touched.
 * The commands for people at the company share one builder and one table of actions, and differ
 * only in the person whom they take from the bank. Nothing is remembered here: the state is the
 * bank's.
 */
import encodeQR from 'qr';
import { accountPlans } from '../../bank/data/accounts.ts';
import { amountText } from '../../bank/data/numbers.ts';
import { standingOrderPlans } from '../../bank/data/standingOrders.ts';
import { type Bank, type Fault, type FaultKind, faultKinds } from '../../bank/index.ts';
import { type Manners, usualManners } from '../../bank/manners.ts';
import type { Commands } from './control.ts';

/** What the phone hears of is the customer's choice, under "Powiadomienia na telefon". */
const whereTold = 'The phone is told if the customer wants it.';

/**
 * Taken from the plans, so that the help and the error message follow when an account is added.
 */
const accountNames = Object.keys(accountPlans).join(', ');

/**
 * The other people whom `working` serves must fit this type as well.
 */
type Person = Bank['colleague'];

/**
 * What a person can do to an item, by the word typed for it. The id is NaN if no number was typed,
 * and the value is still text, which an action that needs it reads itself.
 */
const actions: Record<string, (person: Person, id: number, value?: string) => void> = {
  /** Without a number: all that need several people. */
  sign: (person, id) => void person.sign(Number.isNaN(id) ? undefined : id),
  unsign: (person, id) => person.unsign(id),
  send: (person, id) => person.send(id),
  withdraw: (person, id) => person.withdraw(id),
  change: (person, id, sum) => person.change(id, readAmount(sum)),
  add: (person, id, sum) => person.add(id, readAmount(sum)),
  // Days pass the same check as sums: 3 is taken, 0 and -1 are refused.
  postpone: (person, id, days) => person.postpone(id, readAmount(days)),
  refuse: (person, id) => person.refuse(id),
  delete: (person, id) => person.delete(id),
  unpack: (person, id) => person.unpack(id),
};

const actionNames = Object.keys(actions).join(', ');

/**
 * Builds the command of one person. Without an action it only lists the person's items; with one
 * it acts first and then lists them.
 */
const working = (does: string, personOf: (bank: Bank) => Person): Commands<Bank>[string] => ({
  takes: '[ACTION] [NUMBER] [AMOUNT|DAYS]',
  does,
  run: (bank, name, number, value) => {
    const person = personOf(bank);
    if (name !== undefined) {
      // Only own keys count: `constructor`, which every object inherits, would otherwise pass for
      // an action.
      if (!Object.hasOwn(actions, name)) throw new Error(`The actions are ${actionNames}.`);
      // `Number(undefined)` is NaN, which `sign` takes to mean all items.
      actions[name]!(person, Number(number), value);
    }
    // Read after the action, so the answer shows its effect: after "change 871001 5,50" that row
    // ends with "5,50 PLN".
    return person
      .items()
      .map((item) => `${item.id}  ${item.name}  ${amountText(item.sum)}`)
      .join('\n');
  },
});

/** The other side of what the customer does: `npm run bank` plays it. */
export const bankCommands: Commands<Bank> = {
  blik: {
    takes: 'CODE AMOUNT [SHOP]',
    does: 'a shop asks for a payment with the code that the phone shows',
    run: (bank, code = '', amount, merchant = 'Sklep Papierniczy') => {
      // Without an amount `readAmount` throws before the bank is called, so no payment is left
      // waiting.
      bank.payWithBlik({ code, amount: readAmount(amount), merchant });
      return 'The phone asks the customer.';
    },
  },
  'blik-cancel': {
    does: 'the shop no longer wants the payment that waits for the customer',
    run: (bank) => {
      bank.cancelBlikPayment();
      return 'The phone tells the customer.';
    },
  },
  approval: {
    takes: 'TITLE [TEXT]',
    does: 'the customer orders something in the web banking, and his phone asks him to approve it',
    run: (bank, title = 'Zmiana limitów przelewów', text = 'Nowy limit dzienny: 20 000,00 PLN') => {
      bank.orderInWeb({ title, text });
      return 'The phone asks the customer.';
    },
  },
  login: {
    does: 'the web banking shows a code with which the phone logs the customer in',
    run: (bank) => {
      const code = bank.showLoginCode();
      return `${encodeQR(code, 'term')}\n${code}`;
    },
  },
  push: {
    takes: 'TITLE [TEXT]',
    does: "a message comes to the customer's phones",
    run: (bank, title = 'Wiadomość z banku', body = '') => {
      bank.push({ title, body });
      return 'Sent.';
    },
  },
  answer: {
    takes: '[TEXT]',
    does: "the bank answers the customer's latest message",
    run: (bank, text = 'Dzień dobry, sprawę załatwiliśmy.') => {
      bank.answerCustomer(text);
      return 'Sent.';
    },
  },
  news: {
    takes: 'TITLE [TEXT]',
    does: 'news that opens after the next login, until the customer has answered it',
    run: (bank, title = 'Nowy regulamin', text = 'Od przyszłego miesiąca obowiązuje nowy regulamin.') => {
      bank.publishNews({ title, text });
      return 'Published.';
    },
  },
  transfer: {
    takes: 'AMOUNT [ACCOUNT] [TITLE]',
    does: `money arrives; the accounts are ${accountNames}`,
    run: (bank, sum, name = 'home', title = 'Zwrot za obiad') => {
      // This check is what makes the cast in the next line true.
      if (!Object.hasOwn(accountPlans, name)) throw new Error(`The accounts are ${accountNames}.`);
      const account = name as keyof typeof accountPlans;
      const balance = bank.receiveMoney({ amount: readAmount(sum), account, title });
      return `${accountPlans[account].name} has ${amountText(balance, accountPlans[account].currency)}.`;
    },
  },
  'web-login': {
    takes: '[wrong]',
    does: 'somebody logs in to the web banking with his password, or with a wrong one',
    run: (bank, password) => {
      // Only the exact word "wrong" stands for a wrong password; any other word, or none, logs in.
      bank.logInToWeb(password !== 'wrong');
      return whereTold;
    },
  },
  standing: {
    takes: 'NAME',
    does: `a standing order is carried out; they are ${standingOrderPlans.map(({ name }) => name).join(', ')}`,
    run: (bank, name = '') =>
      `${bank.payStandingOrder(name) ? 'Paid.' : 'There is not enough money.'} ${whereTold}`,
  },
  hour: {
    takes: '[HOUR]',
    does: 'the clock strikes: the phone is told the balances that the customer wants at this hour',
    run: (bank, hour) => {
      // A missing hour has to go on as undefined, since `Number(undefined)` would hand the bank
      // NaN.
      bank.strikeHour(hour === undefined ? undefined : Number(hour));
      return whereTold;
    },
  },
  colleague: working(
    `somebody at the company can ${actionNames} an order, a top-up or a package; alone it lists them`,
    ({ colleague }) => colleague,
  ),
  partner: working('a third person there can do the same', ({ partner }) => partner),
  web: working('the customer can do the same in the web banking', ({ customerInWeb }) => customerInWeb),
  day: {
    does: 'the day comes for all that is dated ahead',
    run: (bank) => {
      bank.payDatedAhead();
      return 'Paid, as far as there is the money.';
    },
  },
  book: {
    does: 'the bank does what it has accepted and not done yet',
    run: (bank) => {
      bank.book();
      return 'Done.';
    },
  },
  manner: {
    takes: '[NAME VALUE]',
    does: 'in what this bank differs from others until it ends, such as "bookingDelay 5"; alone it lists all',
    // `manners` is the bank's own object, so a change holds at once for whatever reads it there.
    run: ({ manners }, name, value = '') => {
      if (name !== undefined) {
        if (!Object.hasOwn(manners, name))
          throw new Error(`The manners are ${Object.keys(manners).join(', ')}.`);
        // `readManner` throws before anything is assigned, so a refused value leaves the old one
        // in place.
        Object.assign(manners, { [name]: readManner(name as keyof Manners, value) });
      }
      return Object.entries(manners)
        .map(([known, now]) => `${known} ${now}`)
        .join('\n');
    },
  },
  fail: {
    takes: 'KIND [path=…] [status=…] [times=…] [delay=…]',
    does: `the next call goes wrong: ${faultKinds.join(', ')}`,
    run: (bank, kind, ...details) => {
      if (!faultKinds.includes(kind as FaultKind)) throw new Error(`The kinds are ${faultKinds.join(', ')}.`);
      const values = details.map((detail) => {
        // Splits at the first "=" only: "path=a?b=1" gives "path" and "a?b=1". Without the group
        // in the pattern, the rest would be cut at each further "=".
        const [name, value = ''] = detail.split(/=(.*)/s);
        // Digits alone become a number, as in "status=503"; anything else stays text, as a path
        // does.
        return [name, /^\d+$/.test(value) ? Number(value) : value];
      });
      bank.fail({ kind, ...Object.fromEntries(values) } as Fault);
      return 'It waits for that call.';
    },
  },
};

/**
 * Reads a value in the kind that the manner usually has. It compares with fresh usual manners and
 * not with the present ones, so an earlier change does not alter what is accepted. Where the usual
 * value is a number, "2.5" gives 2.5 and "soon" is refused.
 */
function readManner(name: keyof Manners, text: string): unknown {
  const usual = usualManners()[name];
  // Dropping empty parts makes an empty text an empty list, not a list with one empty name.
  if (Array.isArray(usual)) return text.split(',').filter(Boolean);
  // `Number('')` is 0, so an empty text must be named here to remain text.
  const isWord = text === '' || Number.isNaN(Number(text));
  const value = /^(true|false|null)$/.test(text) ? JSON.parse(text) : isWord ? text : Number(text);
  // A usual null says nothing about the type, so any value is accepted there.
  if (usual !== null && typeof value !== typeof usual) throw new Error(`As a rule, ${name} is ${usual}.`);
  return value;
}

/**
 * Takes a decimal comma or point: "25,50" gives 25.5. A missing text counts as 0 and is refused.
 */
function readAmount(text = ''): number {
  const amount = Number(text.replace(',', '.'));
  // Written as a negation because NaN fails every comparison; `amount <= 0` would let "abc"
  // through.
  if (!(amount > 0)) throw new Error('The amount is a sum such as 25,50.');
  return amount;
}
