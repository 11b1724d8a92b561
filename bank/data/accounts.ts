/*
 * Fixes the five accounts of the two profiles and turns one of them, with its current sums, into
 * the record that the bank shows. The plans are built once, when the module loads, and carry only
 * what does not change, along with the opening amount from which `Books` starts to count.
 * Balances, holds and used limits come from the caller as `AccountSums`, so `accountRecord` keeps
 * no state and gives the same record for the same arguments.
 */
import { type Decimal, decimal, money } from '../json.ts';
import { type Day, moment } from './days.ts';
import { nrb } from './numbers.ts';
import { addressOf, type Profile, profiles } from './profiles.ts';

/**
 * The order of `profiles` matters: the first owns the private accounts, the second the company's.
 * The cast tells the compiler that both exist; nothing checks it at run time.
 */
const [personal, company] = profiles as [Profile, Profile];

/**
 * The numeric codes of ISO 4217. `Currency` is made from these keys, so a currency must be entered
 * here before a plan can use it.
 */
export const currencyIds = { PLN: 985, EUR: 978, USD: 840, GBP: 826, CHF: 756, CZK: 203 } as const;
export type Currency = keyof typeof currencyIds;

/**
 * Decides in `accountRecord` what an account may do: "main" and "currency" send money at home and
 * abroad, "saving" only at home, "vat" not at all.
 */
type Role = 'main' | 'saving' | 'currency' | 'vat';

/** What stands fast about an account; its balance comes from its operations. */
export interface AccountPlan {
  accountId: number;
  /**
   * Compared by identity in `plansOf` and `cardsOf`, so it has to be the very object from
   * `profiles`, not a copy.
   */
  owner: Profile;
  role: Role;
  name: string;
  product: string;
  currency: Currency;
  /**
   * Made from the owner's `clientId` and the `accountId`; changing either gives the account
   * another number.
   */
  nrb: string;
  opened: Day;
  /** Yearly interest in percent. */
  rate: number;
  /** What lay on the account when its history begins. */
  opening: number;
  /**
   * Both limits are in the account's own currency, so 3,000 on the euro account means euros.
   */
  oneTimeLimit: number;
  dailyLimit: number;
}

/**
 * Fills in what most plans share: PLN, no interest, 10,000 for one transfer and 20,000 for a day.
 * Because of `??` a given 0 is kept and not replaced by the default.
 */
const plan = (
  accountId: number,
  owner: Profile,
  role: Role,
  names: [name: string, product: string],
  opened: Day,
  rest: { currency?: Currency; rate?: number; opening: number; limits?: [number, number] },
): AccountPlan => ({
  accountId,
  owner,
  role,
  name: names[0],
  product: names[1],
  currency: rest.currency ?? 'PLN',
  nrb: nrb('own', `${owner.clientId}000${accountId}`),
  opened,
  rate: rest.rate ?? 0,
  opening: rest.opening,
  oneTimeLimit: rest.limits?.[0] ?? 10_000,
  dailyLimit: rest.limits?.[1] ?? 20_000,
});

/**
 * The keys are also the names that the `transfer` command accepts, and other modules take `home`,
 * `euro` and `company` by name. Their order is the order in which `plansOf` lists a profile's
 * accounts.
 */
export const accountPlans = {
  home: plan(20114701, personal, 'main', ['Konto osobiste', 'Konto Lipowe'], '2016-03-14', {
    opening: 4_180.36,
  }),
  savings: plan(20114702, personal, 'saving', ['Oszczędności', 'Konto oszczędnościowe'], '2018-09-03', {
    rate: 3.5,
    opening: 21_350,
  }),
  euro: plan(20114703, personal, 'currency', ['Konto w euro', 'Konto walutowe'], '2019-05-20', {
    currency: 'EUR',
    opening: 640.15,
    limits: [3_000, 5_000],
  }),
  company: plan(31224801, company, 'main', ['Konto firmowe', 'Lipowy Biznes'], '2019-11-04', {
    opening: 46_902.18,
    limits: [100_000, 250_000],
  }),
  vat: plan(31224802, company, 'vat', ['Rachunek VAT', 'Rachunek VAT'], '2019-11-04', { opening: 3_211.4 }),
};

export const plansOf = (profile: Profile): AccountPlan[] =>
  Object.values(accountPlans).filter(({ owner }) => owner === profile);

export interface Account {
  accountId: number;
  accountOwnerId: number;
  accountType: string;
  currencyId: number;
  paymentLock: Decimal;
  paymentLockTotal: boolean;
  limitGranted: Decimal;
  limitAvailable: Decimal;
  dateOpen: string;
  lastBalanceUpdate: string;
  rate: Decimal;
  defId: number;
  nrb: string;
  modulo: string;
  account: string;
  isSalaryAccount: boolean;
  isMainAccount: boolean;
  isVirtualAccount: boolean;
  friendlyName: string;
  showFriendlyName: boolean;
  clientId: number;
  rights: number;
  visibility: boolean;
  oneTimeLimit: Decimal;
  dailyLimit: Decimal;
  monthlyLimit: Decimal;
  ownerModulo: string;
  currency: string;
  isSavingAccount: boolean;
  dailyLimitUsed: Decimal;
  ownerAddress: string;
  institution: string;
  monthlyLimitUsed: Decimal;
  inRealization: Decimal;
  availableAmount: Decimal;
  balance: Decimal;
  dailyLimitRemained: Decimal;
  monthlyLimitRemained: Decimal;
  predictedAvailableAmount: Decimal;
  isVatAccount: boolean;
  /**
   * Optional, because `accountRecord` works from one plan alone and leaves the fields about a
   * linked VAT account unset.
   */
  vatAccountId?: number;
  vatAccountNrb?: string;
  vatAccountBalance?: Decimal;
  vatAccountAvailableAmount?: Decimal;
  vatAccountPredictedAvailableAmount?: Decimal;
  lastStatementDate: string;
  swift: string;
  realAgents: string;
  realCoOwners: string;
  mobileActions: string;
  restResource: string;
  allowDomesticTransfer: boolean;
  allowForeignTransfer: boolean;
}

/**
 * What the caller has to work out from the operations, as plain numbers in the account's currency;
 * `accountRecord` wraps them with `money`.
 */
export interface AccountSums {
  balance: number;
  /** Held for operations that are not yet booked. */
  locked: number;
  /**
   * Counted as a positive sum, since it is subtracted from the limit: 5,000 used of 20,000 leaves
   * 15,000. Use beyond the limit shows 0 left, never a negative amount. The month works alike.
   */
  usedToday: number;
  usedThisMonth: number;
}

/** An account as the bank shows it at a moment. */
export function accountRecord(plan: AccountPlan, sums: AccountSums, now: string, statement: Day): Account {
  const { owner, role, oneTimeLimit, dailyLimit } = plan;
  // Held money still counts in the balance but cannot be spent: 4,180.36 with 100 held leaves
  // 4,080.36 available.
  const free = sums.balance - sums.locked;
  // Plans have no monthly limit of their own; it is five times the daily one, so 20,000 a day
  // gives 100,000 a month.
  const monthlyLimit = dailyLimit * 5;
  // One flag feeds both `mobileActions` and `allowDomesticTransfer`, so that the two cannot
  // contradict each other.
  const transfers = role === 'main' || role === 'saving' || role === 'currency';
  return {
    accountId: plan.accountId,
    accountOwnerId: owner.clientId,
    accountType: plan.product,
    currencyId: currencyIds[plan.currency],
    paymentLock: money(sums.locked),
    paymentLockTotal: false,
    limitGranted: money(0),
    limitAvailable: money(0),
    dateOpen: plan.opened,
    lastBalanceUpdate: now,
    rate: decimal(plan.rate),
    defId: 100 + (plan.accountId % 100),
    nrb: plan.nrb,
    modulo: owner.key,
    account: plan.product,
    isSalaryAccount: false,
    isMainAccount: role === 'main',
    isVirtualAccount: false,
    friendlyName: plan.name,
    showFriendlyName: true,
    clientId: owner.clientId,
    rights: 63,
    visibility: true,
    oneTimeLimit: money(oneTimeLimit),
    dailyLimit: money(dailyLimit),
    monthlyLimit: money(monthlyLimit),
    ownerModulo: owner.name,
    currency: plan.currency,
    isSavingAccount: role === 'saving',
    dailyLimitUsed: money(sums.usedToday),
    ownerAddress: addressOf(owner),
    institution: 'Bank Lipowy',
    monthlyLimitUsed: money(sums.usedThisMonth),
    inRealization: money(0),
    availableAmount: money(free),
    balance: money(sums.balance),
    dailyLimitRemained: money(Math.max(0, dailyLimit - sums.usedToday)),
    monthlyLimitRemained: money(Math.max(0, monthlyLimit - sums.usedThisMonth)),
    predictedAvailableAmount: money(free),
    isVatAccount: role === 'vat',
    lastStatementDate: moment(statement),
    swift: 'LIPOPLPK',
    realAgents: owner.corporate ? 'Tomasz Wroński' : '',
    realCoOwners: '',
    mobileActions: transfers ? 'create,history,statement,holds' : 'history,statement',
    restResource: 'accounts',
    allowDomesticTransfer: transfers,
    allowForeignTransfer: role === 'main' || role === 'currency',
  };
}
