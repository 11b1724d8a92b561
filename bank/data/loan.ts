/*
 * Works out the repayment plan of one loan from its amount, yearly rate and count, and renders it
 * as credit, schedule, tranche and history records. The plan is computed first and then split by
 * date: instalments due up to today become history, and the one after them supplies the next
 * payment. The records take their figures from that single plan, so the balance, the counts and
 * the history agree with each other for a given start and today.
 */
import { money } from '../json.ts';
import { accountPlans } from './accounts.ts';
import { type Day, monthDay } from './days.ts';
import { nrb } from './numbers.ts';
import type { Profile } from './profiles.ts';

/** A cash loan with equal instalments, taken at the bank itself. */
export const loan = {
  accountId: 20114750,
  amount: 48_000,
  /** Yearly interest in percent. */
  rate: 8.4,
  count: 60,
};

/**
 * One row of the plan. The amount is capital plus interest, and left is the debt once this row is
 * paid, so the next row's interest starts from it.
 */
export interface Instalment {
  number: number;
  day: Day;
  amount: number;
  capital: number;
  interest: number;
  /** What is still owed afterwards. */
  left: number;
}

/**
 * Rounds to two decimals. It is applied at each step of the plan, so the rows add up in whole
 * cents and no floating point tail is carried on.
 */
const round = (value: number): number => Math.round(value * 100) / 100;

export function loanSchedule(start: Day): Instalment[] {
  // Percent a year becomes a fraction a month: 8.4 / 1200 = 0.007.
  const monthly = loan.rate / 1200;
  // The annuity formula: 48 000 * 0.007 = 336, divided by 1 - 1.007 ** -60, about 0.342, gives
  // 982.48 a month. A rate of 0 would divide 0 by 0 and yield NaN.
  const equal = round((loan.amount * monthly) / (1 - (1 + monthly) ** -loan.count));
  const instalments: Instalment[] = [];
  let left = loan.amount;
  for (let number = 1; number <= loan.count; number++) {
    // Interest is taken on the debt before this payment, so it must precede the update of left.
    // The first row has 336 interest and 646.48 capital, which leaves 47 353.52.
    const interest = round(left * monthly);
    // The last row takes whatever is still owed, so left ends at exactly 0. Its amount can
    // therefore differ slightly from the equal instalment, as it absorbs the rounding of the
    // earlier rows.
    const capital = number === loan.count ? left : round(equal - interest);
    left = round(left - capital);
    instalments.push({
      number,
      day: monthDay(start, number, 15),
      amount: round(capital + interest),
      capital,
      interest,
      left,
    });
  }
  return instalments;
}

const name = 'Kredyt gotówkowy';
const currency = { currencyId: 985, currency: 'PLN' };

/** The loan with its schedule, its one payout and what was repaid so far. */
export function loanRecords(owner: Profile, start: Day, today: Day) {
  const schedule = loanSchedule(start);
  // Days are text with the year in front, so they compare in calendar order. An instalment due
  // today already counts as paid.
  const paid = schedule.filter(({ day }) => day <= today);
  // Paid rows are the front of the schedule, so their number is the index of the next one. After
  // the last instalment this is undefined, and the next payment fields become null.
  const next = schedule[paid.length];
  const { accountId } = loan;
  const number = nrb('own', `${owner.clientId}000${accountId}`);
  // Before the first instalment the whole amount is owed. The ?? keeps the 0 of a fully repaid
  // loan, which || would replace with the full amount.
  const left = paid.at(-1)?.left ?? loan.amount;
  const bank = { name: 'Bank Lipowy', nrb: number };
  return {
    credits: [
      {
        accountId,
        defId: 210,
        departmentId: 3,
        modulo: owner.key,
        account: name,
        note: null,
        nrb: number,
        name,
        friendlyName: name,
        openingDate: start,
        closingDate: schedule.at(-1)!.day,
        outstandingCapital: money(left),
        contractReferenceNumber: `KG/${start.slice(0, 4)}/04713`,
        ...currency,
        contractNumber: `KG/${start.slice(0, 4)}/04713`,
        interestPayable: money(next?.interest ?? 0),
        interestOverdue: money(0),
        interestPenalty: money(0),
        description: name,
        balance: money(left),
        status: 1,
        rateShould: String(loan.rate),
        accountType: name,
        accountBalance: money(-left),
        ownerModulo: owner.name,
        creditAmount: money(loan.amount),
        nextPaymentDate: next?.day ?? null,
        nextPaymentAmount: next ? money(next.amount) : null,
        fullAmount: money(loan.amount),
        mobileActions: 'history,schedule,tranche',
        restResource: 'credits',
        repaymentsCount: loan.count,
        paidRepaymentsCount: paid.length,
      },
    ],
    schedules: schedule.map((instalment) => ({
      creditScheduleId: accountId * 100 + instalment.number,
      date: instalment.day,
      capital: money(instalment.capital),
      interest: money(instalment.interest),
      accountId,
      fullAmount: money(instalment.amount),
      ...currency,
      repayment: instalment.number,
      repaymentsCount: loan.count,
    })),
    tranches: [
      {
        creditTrancheId: accountId * 10 + 1,
        accountId,
        amount: money(loan.amount),
        date: start,
        currency: 'PLN',
        fullAmount: money(loan.amount),
        number: 1,
      },
    ],
    history: paid.map((instalment) => ({
      decreeId: accountId * 10 + instalment.number,
      accountId,
      beneficiary: bank.name,
      documentDate: instalment.day,
      accountingDate: instalment.day,
      currencyDate: instalment.day,
      amountMa: money(instalment.amount),
      amountWn: money(0),
      beneficiaryNrb: bank.nrb,
      balance: money(-instalment.left),
      title: `Rata ${instalment.number} z ${loan.count}`,
      content: `Rata ${instalment.number} z ${loan.count}`,
      amount: money(instalment.amount),
      operationAmount: money(instalment.amount),
      senderReceiver: owner.name,
      beneficiaryBankName: bank.name,
      sender: owner.name,
      senderBankName: bank.name,
      senderNrb: accountPlans.home.nrb,
      operationType: 'Spłata raty kredytu',
      type: 'LOAN',
      transferType: null,
      currency: 'PLN',
    })),
  };
}
