/*
 * Describes standing orders as constant plans and turns them into two kinds of record: the orders
 * as they stand today, and the payments already made under one of them. Both start from the same
 * shared fields, over which the more specific ones are laid. The dates of an order are worked out
 * from the founding day and the current day, while its history comes from operations that the
 * caller hands in.
 */
import { money } from '../json.ts';
import { type AccountPlan, accountPlans } from './accounts.ts';
import type { Operation, Party } from './books.ts';
import { type Day, moment, monthDay } from './days.ts';
import { people } from './people.ts';
import type { Profile } from './profiles.ts';

const { home, company } = accountPlans;

interface StandingPlan {
  id: number;
  account: AccountPlan;
  name: string;
  other: Party;
  amount: number;
  title: string;
  /** Day of the month. */
  on: number;
  /**
   * When set, the record has no next realisation and gets a last one three months before the
   * founding day.
   */
  ended?: boolean;
}

const plans: readonly StandingPlan[] = [
  {
    id: 6001,
    account: home,
    name: 'Czynsz',
    other: people.landlady,
    amount: 2_350,
    title: 'Czynsz najmu',
    on: 5,
  },
  {
    id: 6002,
    account: home,
    name: 'Karnet',
    other: people.colleague,
    amount: 120,
    title: 'Karnet na basen',
    on: 2,
    ended: true,
  },
  {
    id: 6101,
    account: company,
    name: 'Najem',
    other: people.studio,
    amount: 3_690,
    title: 'Najem pracowni',
    on: 3,
  },
];

/**
 * Callers spread this first, so that their own keys, such as the amount and title of a booked
 * operation, replace these.
 */
const common = (plan: StandingPlan) => ({
  orderStandingId: plan.id,
  friendlyName: plan.name,
  clientId: plan.account.owner.clientId,
  accountId: plan.account.accountId,
  recipientNrb: plan.other.nrb,
  amount: money(plan.amount),
  currencyId: 985,
  transferType: 'E',
  payerName: plan.account.owner.name,
  accountOwnerId: plan.account.owner.clientId,
  recipient: plan.other.name,
  accountCharged: plan.account.nrb,
  accountChargedName: plan.account.name,
  accountOwner: plan.account.owner.name,
  title: plan.title,
  currency: 'PLN',
});

export function standingRecords(profile: Profile, founded: Day, today: Day) {
  // Owners are compared as objects, so the profile must be the very one that the account plan
  // holds; a copy with the same fields would find nothing.
  return plans
    .filter(({ account }) => account.owner === profile)
    .map((plan) => {
      // For a plan on the 5th, the 4th of March gives the 5th of March, while the 5th itself
      // already gives the 5th of April.
      const next = monthDay(today, Number(today.slice(8)) < plan.on ? 0 : 1, plan.on);
      const [orderStatusId, status] = plan.ended ? [7, 'zakończony'] : [6, 'aktywny'];
      return {
        ...common(plan),
        realizationDate: plan.ended ? null : moment(next),
        creationDate: moment(monthDay(founded, -26, 2), '10:02:00'),
        paymentDate: next,
        repeatType: 'M',
        period: 1,
        workingDay: 1,
        dateFirstRealization: monthDay(founded, -24, plan.on),
        dateLastRealization: plan.ended ? monthDay(founded, -3, plan.on) : null,
        realizationType: 1,
        firstDay: plan.on,
        endType: plan.ended ? 'D' : 'N',
        status,
        orderStatusId,
        splitPayment: false,
        recipientName: plan.other.name,
        mobileActions: 'history',
      };
    });
}

export function standingHistory(id: number, operations: Operation[]) {
  const plan = plans.find((candidate) => candidate.id === id);
  if (!plan) return [];
  return operations
    .filter(({ type, accountId, beneficiary }) => {
      // Operations are matched by type, account and payee name, not by the plan's id, so two plans
      // paying the same party from one account would share their history.
      return type === 'STANDING' && accountId === plan.account.accountId && beneficiary === plan.other.name;
    })
    .map((operation) => ({
      ...common(plan),
      orderStatusId: 8,
      realizationDate: moment(operation.documentDate),
      creationDate: moment(operation.documentDate),
      paymentDate: operation.documentDate,
      amount: operation.operationAmount,
      title: operation.title,
      status: 8,
      statusDescription: 'zrealizowany',
      orderStatusHistoryId: operation.decreeId,
      operationDate: operation.documentDate,
      currencyDate: operation.currencyDate,
      operationType: operation.operationType,
      beneficiary: operation.beneficiary,
      beneficiaryNrb: operation.beneficiaryNrb,
      senderNrb: operation.senderNrb,
      mobileActions: 'download',
    }));
}
