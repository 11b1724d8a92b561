/*
 * Keeps the plans of the standing orders and derives the records of them and of their payments. A
 * missing status is what marks an order as active: such plans are exported for carrying out and
 * get dates that reach back before the founding day, while a plan with a status gets a first
 * payment still to come and no realisation date. The history takes booked operations from the
 * caller and lays them over the fields common to both kinds of record.
 */
import { money } from '../json.ts';
import { type AccountPlan, accountPlans } from './accounts.ts';
import type { Operation, Party } from './books.ts';
import { type Day, moment, monthDay } from './days.ts';
import { people } from './people.ts';
import type { Profile } from './profiles.ts';

const { home, company } = accountPlans;

export interface StandingOrderPlan {
  id: number;
  account: AccountPlan;
  name: string;
  other: Party;
  amount: number;
  title: string;
  /** Day of the month. */
  on: number;
  /** How many months lie between two payments; 1 unless told. */
  every?: number;
  /** The status of an order that never began. */
  status?: [orderStatusId: number, status: string];
}

/**
 * Ids must stay unique, because the history looks a plan up by id and takes the first match.
 */
const plans: readonly StandingOrderPlan[] = [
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
    status: [104, 'anulowane'],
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
  {
    id: 6102,
    account: company,
    name: 'Księgowość',
    other: people.accountant,
    amount: 1_107,
    title: 'Obsługa księgowa',
    on: 15,
    every: 3,
    status: [1, 'nowe'],
  },
];

/** The standing orders that the bank carries out. */
export const standingOrderPlans = plans.filter(({ status }) => status === undefined);

/**
 * The plan's amount and title are only starting values: in the history, those of the operation
 * replace them.
 */
const common = (plan: StandingOrderPlan) => ({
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

export function standingOrderRecords(profile: Profile, founded: Day, today: Day) {
  // The owner must be the same object as the profile; equal fields are not enough.
  return plans
    .filter(({ account }) => account.owner === profile)
    .map((plan) => {
      // The payment day itself counts as past: with a plan on the 15th, the 14th gives the 15th of
      // this month and the 15th gives that of the next.
      const next = monthDay(today, Number(today.slice(8)) < plan.on ? 0 : 1, plan.on);
      const isActive = plan.status === undefined;
      const [orderStatusId, status] = plan.status ?? [6, 'aktywne'];
      // An active order was created 26 months before the founding day and first paid 24 months
      // before it, in the month where world.ts starts its books. One that never began was created
      // two months before the founding day.
      return {
        ...common(plan),
        realizationDate: isActive ? moment(next) : null,
        creationDate: moment(monthDay(founded, isActive ? -26 : -2, 2), '10:02:00'),
        paymentDate: next,
        repeatType: 'M',
        period: plan.every ?? 1,
        workingDay: 1,
        dateFirstRealization: isActive ? monthDay(founded, -24, plan.on) : next,
        dateLastRealization: isActive ? null : monthDay(founded, 12, plan.on),
        realizationType: 2,
        firstDay: plan.on,
        endType: isActive ? '2' : '1',
        status,
        orderStatusId,
        splitPayment: false,
        recipientName: plan.other.name,
        mobileActions: 'history',
      };
    });
}

export function standingOrderHistory(id: number, operations: Operation[]) {
  const plan = plans.find((candidate) => candidate.id === id);
  if (!plan) return [];
  return operations
    .filter(({ type, accountId, beneficiary }) => {
      // Type, account and payee name together stand for the plan, so a payee renamed in the plan
      // alone would lose the payments booked under the old name.
      return type === 'STANDING' && accountId === plan.account.accountId && beneficiary === plan.other.name;
    })
    .map((operation) => ({
      ...common(plan),
      orderStatusId: 8,
      realizationDate: moment(operation.documentDate),
      creationDate: moment(operation.documentDate),
      paymentDate: operation.documentDate,
      amount: operation.amount,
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
