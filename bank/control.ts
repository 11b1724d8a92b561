/*
 * Gives each console command its help text and a `run` function, which gets the bank's `Core`
 * first, then its arguments as text, and returns the sentence to show. The commands hold no state:
 * they turn text into numbers and switches, fill in defaults and pass the rest to services of the
 * core such as `blik`, `approvals`, `notices` and `faults`. `late` and `sensor` change the shared
 * `manners` and so stay in force, while `fail` leaves a fault for a later call. Where a command
 * checks its arguments itself, it throws before it changes anything.
 */
import encodeQR from 'qr';
import type { Commands } from '../scripts/control.ts';
import { colleagueCommand } from './colleagueCommand.ts';
import type { Core } from './core.ts';
import { accountPlans } from './data/accounts.ts';
import { amountText, readAmount } from './data/numbers.ts';
import { people } from './data/people.ts';
import { profiles } from './data/profiles.ts';
import { standingPlans } from './data/standing.ts';
import { type Fault, type FaultKind, faultKinds } from './faults.ts';
import { answerCustomer, publishNews } from './letters.ts';

/** What the phone hears of is the customer's choice, under "Powiadomienia na telefon". */
const whereTold = 'The phone is told if the customer wants it.';

/**
 * Read once, when the module loads, so that the help of `transfer` and its error message name the
 * same keys: home, savings, euro, company, vat.
 */
const accountNames = Object.keys(accountPlans).join(', ');

/** The other side of what the customer does: `npm run bank` plays it. */
export const bankCommands: Commands<Core> = {
  blik: {
    takes: 'CODE AMOUNT [SHOP]',
    does: 'a shop asks for a payment with the code that the phone shows',
    run: ({ blik }, code = '', amount, merchant = 'Sklep Papierniczy') => {
      blik.pay({ code, amount: readAmount(amount), merchant });
      return 'The phone asks the customer.';
    },
  },
  'blik-cancel': {
    does: 'the shop no longer wants the payment that waits for the customer',
    run: ({ blik }) => {
      blik.cancel();
      return 'The phone tells the customer.';
    },
  },
  approval: {
    takes: 'TITLE [TEXT]',
    does: 'the customer orders something in the web banking, and his phone asks him to approve it',
    run: ({ approvals }, title = 'Zmiana limitów przelewów', text = 'Nowy limit dzienny: 20 000,00 PLN') => {
      approvals.order({ title, text });
      return 'The phone asks the customer.';
    },
  },
  login: {
    does: 'the web banking shows a code with which the phone logs the customer in',
    run: ({ approvals }) => {
      const code = approvals.showLoginCode();
      // The same code twice: as a QR code drawn for the terminal, then as plain text for whoever
      // types it.
      return `${encodeQR(code, 'term')}\n${code}`;
    },
  },
  push: {
    takes: 'TITLE [TEXT]',
    does: "a message comes to the customer's phones",
    run: ({ push }, title = 'Wiadomość z banku', body = '') => {
      // Messages go to the first profile, whichever one the phone shows at the moment.
      push.send(profiles[0]!.key, { title, body });
      return 'Sent.';
    },
  },
  answer: {
    takes: '[TEXT]',
    does: "the bank answers the customer's latest message",
    run: (core, text = 'Dzień dobry, sprawę załatwiliśmy.') => {
      answerCustomer(core, profiles[0]!.key, text);
      return 'Sent.';
    },
  },
  news: {
    takes: 'TITLE [TEXT]',
    does: 'news that opens after the next login, until the customer has answered it',
    run: (core, title = 'Nowy regulamin', text = 'Od przyszłego miesiąca obowiązuje nowy regulamin.') => {
      publishNews(core, profiles[0]!.key, { title, text });
      return 'Published.';
    },
  },
  transfer: {
    takes: 'AMOUNT [ACCOUNT] [TITLE]',
    does: `money arrives; the accounts are ${accountNames}`,
    run: (core, sum, name = 'home', title = 'Zwrot za obiad') => {
      // Amount and account are both settled before the world is touched, so a wrong account name
      // leaves no half-made posting.
      const amount = readAmount(sum);
      // Searching the entries finds only the table's own keys. A plain index with text from
      // outside would also find inherited names such as "toString".
      const account = Object.entries(accountPlans).find(([known]) => known === name)?.[1];
      if (!account) throw new Error(`The accounts are ${accountNames}.`);
      // The world belongs to the account's owner: "home" posts to the first profile, "company" and
      // "vat" to the second. There must be a world for every owner in `accountPlans`.
      const world = core.worlds.get(account.owner.key)!;
      world.post({ account, kind: 'incoming', amount, other: people.friend, title });
      world.touch('accounts', 'history');
      // Read after the posting, so that the sentence tells the balance with the new money in it.
      return `${account.name} has ${amountText(world.balance(account), account.currency)}.`;
    },
  },
  'web-login': {
    takes: '[wrong]',
    does: 'somebody logs in to the web banking with his password, or with a wrong one',
    run: ({ notices, worlds }, password) => {
      // Only the exact word "wrong" makes a failed login; no word, or any other, counts as the
      // right password.
      notices.tellLogin(worlds.get(profiles[0]!.key)!, password !== 'wrong');
      return whereTold;
    },
  },
  standing: {
    takes: 'NAME',
    does: `a standing order is carried out; they are ${standingPlans.map(({ name }) => name).join(', ')}`,
    run: ({ notices }, name = '') =>
      `${notices.payStandingOrder(name) ? 'Paid.' : 'There is not enough money.'} ${whereTold}`,
  },
  hour: {
    takes: '[HOUR]',
    does: 'the clock strikes: the phone is told the balances that the customer wants at this hour',
    run: ({ notices }, hour) => {
      // A missing hour has to stay undefined, since `Number(undefined)` would be NaN. "0" becomes
      // 0 and remains a given hour.
      notices.tellBalances(hour === undefined ? undefined : Number(hour));
      return whereTold;
    },
  },
  ...colleagueCommand,
  late: {
    takes: 'SECONDS [processing] [refuse]',
    does: 'from now on the bank takes so long to do what the customer signs, or to refuse it; 0: no longer',
    run: ({ manners }, seconds, ...how) => {
      const bookingDelay = Number(seconds);
      // The negated comparison also catches NaN, which a missing or unreadable number gives;
      // `bookingDelay < 0` would let it through. 0 is allowed, for it ends the delay.
      if (!(bookingDelay >= 0)) throw new Error('Say how many seconds.');
      const refusal = how.includes('refuse') ? 'Bank odrzucił tę operację.' : null;
      // All three settings are written each time, so a call replaces the one before: "late 5
      // refuse" followed by "late 5" keeps the delay and drops the refusal. The two words may come
      // in either order.
      Object.assign(manners, { bookingDelay, showsProcessing: how.includes('processing'), refusal });
      return 'It holds until the bank ends.';
    },
  },
  sensor: {
    takes: 'always|usually',
    does: 'who signs with the sensor does so also where the PIN alone was enough, or no longer',
    run: ({ manners }, when) => {
      // Without this check a misspelt word would count as "usually", since the next line compares
      // with "always" alone.
      if (when !== 'always' && when !== 'usually') throw new Error('Say "always" or "usually".');
      manners.alwaysAsksForSensor = when === 'always';
      return 'It holds until the bank ends.';
    },
  },
  fail: {
    takes: 'KIND [path=…] [status=…] [times=…] [delay=…]',
    does: `the next call goes wrong: ${faultKinds.join(', ')}`,
    run: ({ faults }, kind, ...details) => {
      // The cast is only for the compiler; a missing or unknown kind is simply not found and ends
      // here.
      if (!faultKinds.includes(kind as FaultKind)) throw new Error(`The kinds are ${faultKinds.join(', ')}.`);
      const values = details.map((detail) => {
        // Splits at the first "=" only, so "path=a=b" gives the name "path" and the value "a=b". A
        // detail without "=" gets an empty value.
        const [name, value = ''] = detail.split(/=(.*)/s);
        // A value wholly of digits becomes a number, "status=503" giving 503; everything else
        // stays text.
        return [name, /^\d+$/.test(value) ? Number(value) : value];
      });
      faults.add({ kind, ...Object.fromEntries(values) } as Fault);
      return 'It waits for that call.';
    },
  },
};
