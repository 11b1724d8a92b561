/*
 * Derives term deposits and monthly statements from fixed plans and the day the bank was founded,
 * without storing any progress. depositDay books the money as days go by, and depositRecords
 * describes the term that runs today. Both find their dates through currentTerm and their sums
 * through interestOf, so the bookings and the records agree. Statements are worked out separately,
 * from the calendar alone.
 */
import { type Decimal, decimal, money } from '../json.ts';
import { accountPlans } from './accounts.ts';
import type { Books } from './books.ts';
import { addDays, type Day, dayNumber, moment, monthDay } from './days.ts';
import { nrb } from './numbers.ts';
import type { Profile } from './profiles.ts';

const { savings, company } = accountPlans;

interface DepositPlan {
  depositId: number;
  account: typeof savings;
  name: string;
  amount: number;
  /**
   * Percent for a year, before tax.
   */
  rate: number;
  /** Length of one term in months; it begins anew at each end. */
  months: number;
  /** Months between the first term's start and the bank's founding. */
  since: number;
}

const plans: readonly DepositPlan[] = [
  {
    depositId: 7011,
    account: savings,
    name: 'Lokata na remont',
    amount: 15_000,
    rate: 5.1,
    months: 6,
    since: 8,
  },
  {
    depositId: 7012,
    account: savings,
    name: 'Lokata Lipowa',
    amount: 8_000,
    rate: 4.6,
    months: 12,
    since: 5,
  },
  {
    depositId: 7021,
    account: company,
    name: 'Lokata firmowa',
    amount: 20_000,
    rate: 4.2,
    months: 3,
    since: 10,
  },
];

/**
 * Lies before the founding: a bank founded on 2024-01-20 with since 8 gives 2023-05-09. The books
 * get the opening entry only if depositDay is run for that early day too. Terms start on the 9th,
 * a day every month has, so steps of whole months never drift.
 */
const startOf = (plan: DepositPlan, founded: Day): Day => monthDay(founded, -plan.since, 9);

/**
 * Polish uses the first form after 2, 3 and 4, and the second for the 6 and 12 months found in the
 * plans.
 */
const monthsText = (months: number) => `${months} ${months < 5 ? 'miesiące' : 'miesięcy'}`;

/** What a term brings. A fifth of the interest, nearly, is tax. */
function interestOf({ amount, rate }: DepositPlan, start: Day, end: Day): Decimal {
  // The divisor is 365 days times 100 for the percent, and 0.81 is what tax leaves. For 20 000 at
  // 4.2 over 92 days this comes to about 171.50.
  return money((amount * rate * (dayNumber(end) - dayNumber(start)) * 0.81) / 36_500);
}

/** The money leaves the account once; each new term takes it over, and the interest comes back. */
export function depositDay(books: Books, day: Day, founded: Day): void {
  for (const plan of plans) {
    const { account, amount, name } = plan;
    const [start] = currentTerm(plan, founded, day);
    // A term's start equals the day only when a term begins, so other days enter nothing.
    if (start !== day) continue;
    const entry = { account, day, other: { name: 'Bank Lipowy', nrb: numberOf(plan) } };
    // On the very first start the capital leaves the account, and no earlier term exists that
    // could pay interest.
    if (day === startOf(plan, founded)) {
      books.enter({ ...entry, kind: 'deposit', amount: -amount, title: `Założenie: ${name}` });
      continue;
    }
    // The term that has just ended began one length before today. Its real number of days counts,
    // so interest differs a little from term to term.
    const interest = interestOf(plan, monthDay(day, -plan.months, 9), day).value;
    books.enter({ ...entry, kind: 'interest', amount: interest, title: `Odsetki: ${name}` });
  }
}

/**
 * Used for the booking and for the record, so that both show the same number for one deposit.
 */
const numberOf = ({ depositId, account }: DepositPlan): string =>
  nrb('own', `${account.owner.clientId}0000000${depositId}`);

/**
 * Steps from the first start by whole terms. The end day already belongs to the next term: with
 * six months from 2023-05-09, 2023-11-09 starts a new one. Days are compared as texts, which works
 * for this date form. The length must be above zero or the loop would not end, and a day before
 * the first start gets the first term.
 */
function currentTerm(plan: DepositPlan, founded: Day, today: Day): [Day, Day] {
  let start = startOf(plan, founded);
  for (let next = monthDay(start, plan.months, 9); next <= today; next = monthDay(start, plan.months, 9))
    start = next;
  return [start, monthDay(start, plan.months, 9)];
}

export function depositRecords(owner: Profile, founded: Day, today: Day) {
  // Owners are compared as objects, so the caller must pass the very profile that the account plan
  // holds, not a copy.
  return plans
    .filter(({ account }) => account.owner === owner)
    .map((plan) => {
      const { depositId, account, amount, rate, months } = plan;
      // The end lies after today once the deposit has begun, so daysLeft is at least 1. The
      // expected interest covers the whole term, not just the days passed so far.
      const [creationDate, endDate] = currentTerm(plan, founded, today);
      return {
        depositId,
        defId: 310,
        modulo: owner.key,
        account: 'Lokata terminowa',
        note: null,
        description: plan.name,
        accountId: account.accountId,
        depositTypeId: 3,
        endDate,
        capitalDisposition: 'NT',
        amount: money(amount),
        amountPrimary: money(amount),
        createdAccountId: account.accountId,
        nrb: numberOf(plan),
        nrbCapital: account.nrb,
        nrbInterest: account.nrb,
        accountCapitalId: account.accountId,
        accountInterestId: account.accountId,
        period: `${months} mies.`,
        variableInterest: false,
        currencyId: 985,
        periodType: 'M',
        currency: 'PLN',
        status: 'aktywna',
        icon: null,
        clientSign: false,
        rate: decimal(rate),
        ownerModulo: owner.name,
        editable: false,
        breakable: true,
        creationDate,
        friendlyNameClient: plan.name,
        friendlyNameBank: 'Lokata terminowa',
        depositStatus: 6,
        orderStatusId: 6,
        depositStatusId: 6,
        nrbCreate: account.nrb,
        depositName: plan.name,
        defStatus: 1,
        daysLeft: dayNumber(endDate) - dayNumber(today),
        expectedInterest: interestOf(plan, creationDate, endDate),
        sufficientAgreed: true,
        variableInterestDescription: 'stałe',
        capitalDispositionDescription: 'Odnowienie lokaty, odsetki na rachunek',
        depositTypeName: 'Lokata terminowa',
        depositTypeMinAmount: '1000',
        depositTypeInterestRate: String(rate),
        depositTypePeriodInfo: monthsText(months),
        mobileActions: 'download,statement',
        restResource: 'deposits',
      };
    });
}

/** A statement for each month that has ended; of an account, or of a deposit. */
export function monthlyStatements(of: { accountId: number; depositId?: number }, today: Day, months: number) {
  // Index 0 is the month before the current one, and higher indexes go further back, so the newest
  // statement comes first.
  return Array.from({ length: months }, (_, index) => {
    const startDate = monthDay(today, -index - 1, 1);
    // The day before the next month's first, which gets the month's length right: for 2026-02-01
    // it is 2026-02-28.
    const endDate = addDays(monthDay(startDate, 1, 1), -1);
    // Made early on the first day after the month. If that is today and 04:12 has not come yet,
    // moment moves it back into the night, so that no statement comes from the future.
    const made = moment(monthDay(startDate, 1, 1), '04:12:00');
    return {
      statementId: `${of.depositId ?? of.accountId}-${startDate.slice(0, 7)}`,
      accountId: of.accountId,
      depositId: of.depositId,
      importDate: made,
      statementDate: moment(endDate, '00:00:00'),
      loadDate: made,
      startDate: moment(startDate, '00:00:00'),
      endDate: moment(endDate, '00:00:00'),
      type: 'periodic',
      latest: index === 0,
      mobileActions: 'download',
    };
  });
}
