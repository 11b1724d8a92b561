import encodeQR from 'qr';
import { accountPlans } from '../../bank/data/accounts.ts';
import { amountText } from '../../bank/data/numbers.ts';
import { standingPlans } from '../../bank/data/standing.ts';
import { type Bank, type Fault, type FaultKind, faultKinds } from '../../bank/index.ts';
import type { Commands } from './control.ts';

/** What the phone hears of is the customer's choice, under "Powiadomienia na telefon". */
const whereTold = 'The phone is told if the customer wants it.';

const accountNames = Object.keys(accountPlans).join(', ');

type Colleague = Bank['colleague'];

const colleagueSteps: Record<string, (colleague: Colleague, id: number, sum?: string) => void> = {
  /** Without a number: all that need two people. */
  sign: (colleague, id) => void colleague.sign(Number.isNaN(id) ? undefined : id),
  change: (colleague, id, sum) => colleague.change(id, readAmount(sum)),
  add: (colleague, id, sum) => colleague.add(id, readAmount(sum)),
  refuse: (colleague, id) => colleague.refuse(id),
  delete: (colleague, id) => colleague.delete(id),
  unpack: (colleague, id) => colleague.unpack(id),
};

const stepNames = Object.keys(colleagueSteps).join(', ');

/** The other side of what the customer does: `npm run bank` plays it. */
export const bankCommands: Commands<Bank> = {
  blik: {
    takes: 'CODE AMOUNT [SHOP]',
    does: 'a shop asks for a payment with the code that the phone shows',
    run: (bank, code = '', amount, merchant = 'Sklep Papierniczy') => {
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
      bank.logInToWeb(password !== 'wrong');
      return whereTold;
    },
  },
  standing: {
    takes: 'NAME',
    does: `a standing order is carried out; they are ${standingPlans.map(({ name }) => name).join(', ')}`,
    run: (bank, name = '') =>
      `${bank.payStandingOrder(name) ? 'Paid.' : 'There is not enough money.'} ${whereTold}`,
  },
  hour: {
    takes: '[HOUR]',
    does: 'the clock strikes: the phone is told the balances that the customer wants at this hour',
    run: (bank, hour) => {
      bank.strikeHour(hour === undefined ? undefined : Number(hour));
      return whereTold;
    },
  },
  colleague: {
    takes: '[STEP] [NUMBER] [AMOUNT]',
    does: `somebody at the company can ${stepNames} an order, a top-up or a package; alone it lists them`,
    run: ({ colleague }, name, number, sum) => {
      if (name !== undefined) {
        if (!Object.hasOwn(colleagueSteps, name)) throw new Error(`The steps are ${stepNames}.`);
        colleagueSteps[name]!(colleague, Number(number), sum);
      }
      const papers = colleague.papers();
      return papers.map((paper) => `${paper.id}  ${paper.name}  ${amountText(paper.sum)}`).join('\n');
    },
  },
  late: {
    takes: 'SECONDS [processing] [refuse]',
    does: 'from now on the bank takes so long to do what the customer signs, or to refuse it; 0: no longer',
    run: ({ manners }, seconds, ...how) => {
      const bookingDelay = Number(seconds);
      if (!(bookingDelay >= 0)) throw new Error('Say how many seconds.');
      const refusal = how.includes('refuse') ? 'Bank odrzucił tę operację.' : null;
      Object.assign(manners, { bookingDelay, showsProcessing: how.includes('processing'), refusal });
      return 'It holds until the bank ends.';
    },
  },
  sensor: {
    takes: 'always|usually',
    does: 'who signs with the sensor does so also where the PIN alone was enough, or no longer',
    run: ({ manners }, when) => {
      if (when !== 'always' && when !== 'usually') throw new Error('Say "always" or "usually".');
      manners.alwaysAsksForSensor = when === 'always';
      return 'It holds until the bank ends.';
    },
  },
  fail: {
    takes: 'KIND [path=…] [status=…] [times=…] [delay=…]',
    does: `the next call goes wrong: ${faultKinds.join(', ')}`,
    run: (bank, kind, ...details) => {
      if (!faultKinds.includes(kind as FaultKind)) throw new Error(`The kinds are ${faultKinds.join(', ')}.`);
      const values = details.map((detail) => {
        const [name, value = ''] = detail.split(/=(.*)/s);
        return [name, /^\d+$/.test(value) ? Number(value) : value];
      });
      bank.fail({ kind, ...Object.fromEntries(values) } as Fault);
      return 'It waits for that call.';
    },
  },
};

function readAmount(text = ''): number {
  const amount = Number(text.replace(',', '.'));
  if (!(amount > 0)) throw new Error('The amount is a sum such as 25,50.');
  return amount;
}
