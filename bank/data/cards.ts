/*
 * Describes the customer's cards and derives what the bank shows of them: holds, history,
 * statements and the card's own record. A debit card has no books of its own and shows a part of
 * its account's operations, while the credit card has a plan to itself, `creditPlan`, whose
 * balance is negative while money is owed. `creditCardDay` writes to the `Books` it is given and
 * has to run once for each day, in order; the other functions only read the operations passed to
 * them. Accounts and cards are matched by `accountId`, owners by identity.
 */
import { type Decimal, money } from '../json.ts';
import { type AccountPlan, accountPlans, currencyIds } from './accounts.ts';
import type { Books, Operation } from './books.ts';
import { addDays, type Day, moment, monthDay, monthName } from './days.ts';
import { nrb } from './numbers.ts';
import type { Profile } from './profiles.ts';
import { Random } from './random.ts';

const { home, euro, company } = accountPlans;

/** The credit card keeps books of its own: what is spent with it is owed until the eighteenth. */
export const creditPlan: AccountPlan = {
  accountId: 20114760,
  owner: home.owner,
  role: 'main',
  name: 'Karta kredytowa',
  product: 'Karta kredytowa',
  currency: 'PLN',
  nrb: nrb('own', `${home.owner.clientId}00020114760`),
  opened: '2021-02-08',
  rate: 0,
  opening: 0,
  oneTimeLimit: 5_000,
  dailyLimit: 8_000,
};

/**
 * A card and the account that its operations are booked on; for the credit card this is
 * `creditPlan`, not the account that pays the debt.
 */
export interface CardPlan {
  cardId: number;
  account: AccountPlan;
  name: string;
  number: string;
  credit: boolean;
  /** Limits of cash, of purchases and of both. */
  limits: [number, number, number];
}

/**
 * No two cards share an account, and `cardHolds` relies on it: it takes the first card that fits.
 * The third limit is the sum of the others for debit cards; for the credit card it equals that of
 * purchases, so cash counts within it.
 */
const cardPlans: readonly CardPlan[] = [
  {
    cardId: 4701,
    account: home,
    name: 'Karta Lipowa',
    number: '5268 **** **** 4471',
    credit: false,
    limits: [2_000, 8_000, 10_000],
  },
  {
    cardId: 4702,
    account: euro,
    name: 'Karta w euro',
    number: '5268 **** **** 9023',
    credit: false,
    limits: [300, 1_500, 1_800],
  },
  {
    cardId: 4703,
    account: creditPlan,
    name: 'Karta kredytowa',
    number: '4188 **** **** 1206',
    credit: true,
    limits: [1_000, 12_000, 12_000],
  },
  {
    cardId: 3101,
    account: company,
    name: 'Karta firmowa',
    number: '5290 **** **** 3318',
    credit: false,
    limits: [3_000, 20_000, 23_000],
  },
];

/**
 * `creditPlan` takes its owner from `home`, so the credit card is listed with the private debit
 * cards.
 */
export const cardsOf = (profile: Profile): CardPlan[] =>
  cardPlans.filter(({ account }) => account.owner === profile);

/** A day of the credit card: larger purchases, and the debt paid off from the account once a month. */
export function creditCardDay(books: Books, day: Day): void {
  // Every day has a generator named after it, so its draws do not hang on how many days were
  // played before.
  const random = new Random(`credit card ${day}`);
  const places = ['Meble Buczyna', 'Biuro Podróży Żagiel', 'Sklep Rowerowy Szprycha', 'Elektronika Pstryk'];
  if (random.chance(0.13)) {
    const other = { name: random.pick(places) };
    // Bought the day before it is booked. This becomes the record's `currencyDate`, from which
    // `cardHolds` takes the day of the purchase.
    const spent = addDays(day, -1);
    // Negative, because a purchase takes the card's balance further below zero.
    const amount = -random.price(79, 980);
    books.enter({
      account: creditPlan,
      day,
      kind: 'card',
      amount,
      other,
      title: 'Zakupy kartą kredytową',
      spent,
    });
  }
  // Read after the purchase above, so that one booked on the eighteenth is paid off the same day.
  // A balance of -450 is a debt of 450.
  const debt = -books.balance(creditPlan);
  // Without a debt nothing is booked, which spares both accounts empty repayments.
  if (!day.endsWith('-18') || debt <= 0) return;
  const title = `Spłata karty kredytowej, ${monthName(day)}`;
  // Both sides have the same owner, so the names are equal and only the account numbers tell them
  // apart.
  const parties = [home, creditPlan].map((plan) => ({ name: plan.owner.name, nrb: plan.nrb }));
  // The repayment is two entries that cancel out: with a debt of 450, `home` gets -450 and the
  // card +450, which brings the card back to 0. Each names the other account as its party, so the
  // two must change together.
  books.enter({ account: home, day, kind: 'repayment', amount: -debt, other: parties[1]!, title });
  books.enter({ account: creditPlan, day, kind: 'repayment', amount: debt, other: parties[0]!, title });
}

export interface CardHold {
  cardHoldId: number;
  cardId: number;
  cardonId: number;
  cardNumber: string;
  dateRead: string;
  dateTransaction: string;
  dateCreate: string;
  operationType: string;
  paged: boolean;
  /** The shop and its town. The bank spells the key so. */
  merchentCity: string;
  freeAmount: Decimal;
  authorizationNumber: number;
  /**
   * The three amounts are the same positive sum in the account's currency.
   */
  amount: Decimal;
  amount1: Decimal;
  amount2: Decimal;
  currencyId: number;
  currency: string;
  cardType: number;
  holdDescription: string;
}

/** What is spent today and booked tomorrow is held until then. */
export function cardHolds(profile: Profile, tomorrow: Operation[]): CardHold[] {
  // Returning an empty list drops an operation, so one pass both filters and converts.
  return tomorrow.flatMap((operation) => {
    // Looks only among this profile's cards, so operations of other owners, or of accounts without
    // a card, give no hold.
    const card = cardsOf(profile).find(({ account }) => account.accountId === operation.accountId);
    // Only purchases are held; a cash withdrawal has the type "CASH" and is left out.
    if (!card || operation.type !== 'CARD') return [];
    // Named after the operation, so that the time belongs to the purchase and not to the moment of
    // asking.
    const time = new Random(`hold ${operation.decreeId}`);
    // Each part starts at 10, so it has two digits without padding, as in "10:10:10".
    const at = moment(
      operation.currencyDate,
      `${time.whole(10, 20)}:${time.whole(10, 59)}:${time.whole(10, 59)}`,
    );
    // The sum without its sign: a purchase of 50 is held as 50, though its `amount` is -50.
    const amount = operation.operationAmount;
    // The same remainder as `documentNumber` in the books, so the hold and the operation booked
    // later share a number: 123450003 gives 450003.
    const authorizationNumber = operation.decreeId % 1_000_000;
    // A name that has a comma already holds its town and stays as it is; "Meble Buczyna" becomes
    // "Meble Buczyna, Kraków".
    return [
      {
        // The account's list of holds shows this one as the authorization number.
        cardHoldId: authorizationNumber,
        cardId: card.cardId,
        cardonId: card.cardId,
        cardNumber: card.number,
        dateRead: at,
        dateTransaction: at,
        dateCreate: at,
        operationType: 'Płatność kartą',
        paged: false,
        merchentCity: operation.senderReceiver.includes(',')
          ? operation.senderReceiver
          : `${operation.senderReceiver}, Kraków`,
        freeAmount: money(0),
        authorizationNumber,
        amount,
        amount1: amount,
        amount2: amount,
        currencyId: currencyIds[card.account.currency],
        currency: card.account.currency,
        cardType: card.credit ? 2 : 1,
        holdDescription: operation.senderReceiver,
      },
    ];
  });
}

/** What an operation of an account tells beyond that of a card. */
const accountOnly = new Set([
  'documentNumber',
  'decreeNumber',
  'visibility',
  'visibilityOperationType',
  'virtualOperation',
  'accountNrb',
  'orderId',
  'discretion',
  'mobileActions',
  'blikAuthorizationDate',
  'blikAuthorizationDescription',
]);

/** The card's part of its account's operations. */
export function cardHistory(card: CardPlan, operations: Operation[]): object[] {
  // The credit card shows everything on its plan, repayments too. A debit card shares its account
  // with transfers and fees, so only purchases and cash withdrawals are taken. The copies lose the
  // fields that belong to accounts and gain the card's; the operations themselves stay unchanged.
  return operations
    .filter(
      ({ accountId, type }) =>
        accountId === card.account.accountId && (card.credit || /CARD|CASH/.test(type)),
    )
    .map((operation) => ({
      ...Object.fromEntries(
        Object.entries(operation).filter(([key]) => !accountOnly.has(key) && !key.startsWith('splitPayment')),
      ),
      accountingDate: operation.documentDate,
      cardId: card.cardId,
      cardType: card.credit ? 2 : 1,
    }));
}

/**
 * Adds amounts without their sign, so money out and money in both give positive totals; an empty
 * list gives 0.
 */
const sum = (operations: Operation[]): number =>
  operations.reduce((total, { amount }) => total + Math.abs(amount.value), 0);

/** One statement for each month that has ended. */
export function cardStatements(card: CardPlan, operations: Operation[], today: Day, months: number) {
  // Keeps the order of the operations, which must be oldest first, since the balances below are
  // taken from the last one found.
  const own = operations.filter(({ accountId }) => accountId === card.account.accountId);
  return Array.from({ length: months }, (_, index) => {
    // Index 0 is the month before the current one, so the running month gets no statement: on
    // 2024-03-15 the first one starts on 2024-02-01.
    const startDate = monthDay(today, -index - 1, 1);
    // One day before the first of the next month, which gives the right end for months of any
    // length, here 2024-02-29.
    const endDate = addDays(monthDay(startDate, 1, 1), -1);
    // Days are written year first, so comparing them as text compares them as dates; both ends
    // belong to the month.
    const inside = own.filter(({ documentDate }) => documentDate >= startDate && documentDate <= endDate);
    // The balance after the last operation before the month, or 0 if there was none. A month
    // without operations closes with this same balance.
    const before = own.filter(({ documentDate }) => documentDate < startDate).at(-1)?.balance.value ?? 0;
    // Here `discretion` means that money went out, so each operation falls into exactly one of the
    // two lists.
    const out = inside.filter(({ discretion }) => discretion);
    const into = inside.filter(({ discretion }) => !discretion);
    // The number joins card and month: card 4703 in February 2024 gives 4703202402, different for
    // every card and month.
    return {
      statementId: card.cardId * 1_000_000 + Number(startDate.slice(0, 7).replace('-', '')),
      statementNumber: `${startDate.slice(5, 7)}/${startDate.slice(0, 4)}`,
      nrb: card.account.nrb,
      startDate,
      endDate,
      balanceOpen: money(before),
      balanceClose: money(inside.at(-1)?.balance.value ?? before),
      discretions: out.length,
      discretionsAmount: money(sum(out)),
      loads: into.length,
      loadsAmount: money(sum(into)),
      cardId: card.cardId,
    };
  });
}

/** A new card comes every third August. */
function lastRenewal(today: Day): number {
  // Seven months back, August becomes January of the same year and July still falls in the year
  // before, so the year turns in August. In August 2025 this gives 2025, which divides by three;
  // in July 2025 it gives 2024, rounded down to 2022.
  const year = Number(monthDay(today, -7, 1).slice(0, 4));
  return year - (year % 3);
}

/**
 * `balance` is that of the card's account, below zero when a credit card is in debt, and `blocked`
 * is the sum of its holds. The fields about credit are spread in only for a credit card; spreading
 * `false` adds nothing, so debit cards lack those keys altogether.
 */
export function cardRecord(card: CardPlan, balance: number, blocked: number, today: Day) {
  const { account, credit, limits } = card;
  const [firstName, surname] = ['Joanna', 'Wrońska'];
  // Turns the sign: a balance of -450 is a debt of 450, from which the smallest repayment is 5
  // percent, 22.50.
  const debt = credit ? -balance : 0;
  const lastMonth = monthDay(today, -1, 1);
  // The card runs from the first of August in this year to the end of August three years later, so
  // the old card and the new one overlap for that month.
  const issued = lastRenewal(today);
  // The cast restores the three places that `map` loses from the type. The highest value offered
  // for each limit is twice the present one, so 2,000 for cash can go up to 4,000.
  const [cash, purchases, total] = limits.map(money) as [Decimal, Decimal, Decimal];
  return {
    cardId: card.cardId,
    cardNumber: card.number,
    cardonId: card.cardId,
    accountId: account.accountId,
    cardName: card.name,
    cardStatusId: 1,
    cardNature: credit ? 'kredytowa' : 'debetowa',
    surname,
    name: firstName,
    cardSurname: surname.toUpperCase(),
    addrStreet: account.owner.street,
    addrZipCode: account.owner.zipCode,
    addrPlace: account.owner.place,
    expirationDate: `${issued + 3}-08-31`,
    limitCashTransactions: cash,
    limitNonCashTransactions: purchases,
    limitTotalTransactions: total,
    issuedDate: `${issued}-08-01`,
    lastStatementPeriodStartDate: lastMonth,
    lastStatementPeriodEndDate: addDays(monthDay(today, 0, 1), -1),
    cardOwner: `${firstName} ${surname}`,
    cardStatus: 'aktywna',
    cardType: credit ? 2 : 1,
    cardIconName: null,
    cardIconBase64: null,
    productCardCode: credit ? 'LK' : 'LD',
    ...(credit && {
      creditCardBalance: money(balance),
      creditCardRepaymentNrb: account.nrb,
      creditCardRepaymentAuto: '2',
      creditCardNrb: account.nrb,
      creditCardRepaymentMin: money(debt * 0.05),
      creditCardRepaymentNext: money(debt),
      creditCardUsedLimit: money(debt),
      creditCardAmountOverdue: money(0),
      creditCardAmountTotalRepayment: money(debt),
      creditCardAmountLastStatement: money(debt),
      creditCardAmountOverdueMin: money(0),
      creditCardAmountLastStatementMin: money(debt * 0.05),
    }),
    blockedAmount: money(blocked),
    resource: 'cards',
    balance: money(balance),
    accountNrb: account.nrb,
    limitTotalTransactionsMin: money(0),
    limitTotalTransactionsMax: money(total.value * 2),
    limitCashTransactionsMin: money(0),
    limitCashTransactionsMax: money(cash.value * 2),
    limitNonCashTransactionsMin: money(0),
    limitNonCashTransactionsMax: money(purchases.value * 2),
    mobileActions: credit ? 'history,holds,statement' : 'history,holds',
    restResource: 'cards',
    currency: account.currency,
  };
}
