import { type Decimal, money } from '../json.ts';
import { type AccountPlan, accountPlans, currencyIds } from './accounts.ts';
import type { Operation, Party } from './books.ts';
import { addDays, type Day, moment } from './days.ts';
import { bankNameOf } from './numbers.ts';
import { people } from './people.ts';
import type { Profile } from './profiles.ts';

/** How far a payment order has come; the numbers are the bank's. */
const orderStates = {
  hidden: [-4, 'niewidoczny nowy', ''],
  new: [1, 'nowy', 'sign,signAndRealization,copy,delete'],
  signed: [3, 'podpisany', 'realization,revertSign,copy'],
  passedOn: [4, 'przekazany do realizacji', 'copy'],
  done: [8, 'zrealizowany', 'copy'],
  rejected: [9, 'odrzucony', 'copy'],
  deleted: [22, 'usunięty', ''],
} as const;

export type OrderState = keyof typeof orderStates;

export const orderTypes = { domestic: 1, tax: 3, foreign: 4, own: 5, recharge: 25 } as const;

export interface Order {
  orderId: number;
  orderType: number;
  packageId: number | null;
  realizationDate: string | null;
  creationDate: string;
  recipientNrb: string | null;
  currencyId: number;
  paymentDate: Day;
  transferType: string;
  rejectionReason: string | null;
  payerName: string;
  account: string;
  accountId: number;
  senderNrb: string;
  orderStatusId: number;
  status: string;
  currency: string;
  amount: Decimal;
  totalAmount: Decimal;
  title: string;
  recipient: string;
  recipientName: string;
  recipientAddress: string | null;
  recipientBank: string | null;
  splitPayment: boolean;
  attachedFiles: object[];
  sufficientAgreed: boolean;
  historical: boolean;
  psdEnabled: boolean;
  psd: string;
  psdDate: string;
  mobileActions: string;
  [taxOrForeignOrSplit: string]: unknown;
}

export const inState = (state: OrderState): Pick<Order, 'orderStatusId' | 'status' | 'mobileActions'> => {
  const [orderStatusId, status, mobileActions] = orderStates[state];
  return { orderStatusId, status, mobileActions };
};

export interface OrderPlan {
  orderId: number;
  orderType: number;
  account: AccountPlan;
  other: Party;
  amount: number;
  title: string;
  created: Day;
  paid: Day;
  state: OrderState;
  transferType?: string;
  packageId?: number;
  reason?: string;
}

export function orderRecord(plan: OrderPlan): Order {
  const { account, other, created, paid, state } = plan;
  const amount = money(plan.amount);
  return {
    orderId: plan.orderId,
    orderType: plan.orderType,
    packageId: plan.packageId ?? null,
    realizationDate: state === 'done' ? moment(paid) : null,
    creationDate: moment(created, '09:14:00'),
    recipientNrb: other.nrb ?? null,
    currencyId: currencyIds[account.currency],
    paymentDate: paid,
    transferType: plan.transferType ?? 'E',
    rejectionReason: plan.reason ?? null,
    payerName: account.owner.name,
    account: account.name,
    accountId: account.accountId,
    senderNrb: account.nrb,
    ...inState(state),
    currency: account.currency,
    amount,
    totalAmount: amount,
    title: plan.title,
    recipient: other.name,
    recipientName: other.name,
    recipientAddress: null,
    recipientBank: bankNameOf(other.nrb ?? ''),
    splitPayment: false,
    attachedFiles: [],
    sufficientAgreed: true,
    historical: false,
    psdEnabled: true,
    psd: '0,00 PLN',
    psdDate: paid,
    ...(plan.orderType === orderTypes.tax && {
      usPayerName: account.owner.name,
      usTypeIdentifier: account.owner.taxNumber.kind,
      usIdentifier: account.owner.taxNumber.number,
      usFormSymbol: plan.title.split(' ')[0],
      usPeriodType: 'M',
      usPeriod1: String(Number(created.slice(0, 4))),
      usPeriod2: created.slice(5, 7),
      usPeriod3: null,
      usCommitmentIdentifier: null,
    }),
    mobileActions: orderStates[state][2],
  };
}

const historicalAfterDays = 90;

const typeOf: Record<string, number> = {
  TRANSFER: orderTypes.domestic,
  TAX: orderTypes.tax,
  RECHARGE: orderTypes.recharge,
};

/** Every transfer of the history was an order once. */
function pastOrders(operations: Operation[], today: Day): Order[] {
  const plans = new Map(Object.values(accountPlans).map((plan) => [plan.accountId, plan]));
  const lately = addDays(today, -historicalAfterDays);
  return operations.flatMap((operation) => {
    const orderType = typeOf[operation.type];
    const account = plans.get(operation.accountId);
    if (!orderType || !account || !operation.discretion || operation.orderId === undefined) return [];
    const order = orderRecord({
      orderId: operation.orderId,
      orderType,
      account,
      other: { name: operation.beneficiary, nrb: operation.beneficiaryNrb ?? undefined },
      amount: operation.operationAmount.value,
      title: operation.title,
      created: operation.documentDate,
      paid: operation.documentDate,
      state: 'done',
    });
    return [{ ...order, historical: operation.documentDate < lately }];
  });
}

const packageIds = { invoices: 880_101, wages: 880_102 };

/** What still waits: planned and refused at home, much to sign in the studio. */
function openOrders(profile: Profile, today: Day): Order[] {
  const { home, company } = accountPlans;
  const day = (count: number): Day => addDays(today, count);
  const orderType = orderTypes.domestic;
  if (!profile.corporate)
    return [
      orderRecord({
        orderId: 870_001,
        orderType,
        account: home,
        other: people.brother,
        amount: 350,
        title: 'Wspólny prezent dla mamy',
        created: day(-1),
        paid: day(4),
        state: 'passedOn',
      }),
      orderRecord({
        orderId: 870_002,
        orderType,
        account: home,
        other: people.school,
        amount: 1_280,
        title: 'Kurs hiszpańskiego, cały semestr',
        created: day(-6),
        paid: day(-6),
        state: 'rejected',
        reason: 'Brak wystarczających środków na rachunku.',
      }),
    ];
  const waiting: [number, Party, number, string, OrderState, number?][] = [
    [871_001, people.clay, 2_416.8, 'FV 4417, glina szamotowa', 'new'],
    [871_002, people.courier, 318.57, 'Przesyłki, faktura 1180', 'new'],
    [871_003, people.studio, 640, 'Rozliczenie ogrzewania', 'signed'],
    [871_010, people.clay, 1_190.4, 'FV 4431, szkliwa', 'new', packageIds.invoices],
    [871_011, people.accountant, 246, 'Przygotowanie sprawozdania', 'new', packageIds.invoices],
    [871_012, people.van, 412.05, 'Przegląd samochodu', 'new', packageIds.invoices],
    [871_020, people.potter, 850, 'Premia świąteczna', 'signed', packageIds.wages],
    [871_021, people.painter, 850, 'Premia świąteczna', 'signed', packageIds.wages],
  ];
  return waiting.map(([orderId, other, amount, title, state, packageId]) =>
    orderRecord({
      orderId,
      orderType,
      account: company,
      other,
      amount,
      title,
      created: today,
      paid: today,
      state,
      packageId,
    }),
  );
}

export const orderRecords = (profile: Profile, operations: Operation[], today: Day): Order[] => [
  ...pastOrders(operations, today),
  ...openOrders(profile, today),
];

const packageStates: Partial<Record<OrderState, string>> = {
  new: 'sign,signAndRealization,unpack',
  signed: 'realization,revertSign,unpack',
  done: '',
};

/** A package stands as far as its orders do. */
export function packageRecords(orders: Order[], today: Day) {
  const names: [number, string, number][] = [
    [packageIds.invoices, 'Faktury dostawców', 1],
    [packageIds.wages, 'Premie świąteczne', 2],
  ];
  return names.flatMap(([packageId, name, type]) => {
    const own = orders.filter((order) => order.packageId === packageId);
    const first = own[0];
    if (!first) return [];
    const state = (Object.keys(orderStates) as OrderState[]).find(
      (candidate) => orderStates[candidate][0] === first.orderStatusId,
    )!;
    return [
      {
        packageId,
        name,
        paymentDate: first.paymentDate,
        type,
        creationDate: moment(today, '08:30:00'),
        statusName: first.status,
        icon: null,
        statusUser: 1,
        status: first.orderStatusId,
        currencyId: first.currencyId,
        currency: first.currency,
        resource: 'ordersPackages',
        ordersCount: own.length,
        amount: money(own.reduce((sum, { amount }) => sum + amount.value, 0)),
        clientSign: 0,
        tppId: null,
        tppTransactionId: null,
        mobileActions: packageStates[state] ?? '',
        restResource: 'ordersPackages',
      },
    ];
  });
}
