/*
 * Assembles the orders a profile sees on a given day. Operations of the history are turned back
 * into finished orders, then come fixed plans for either the company or the home accounts, and
 * top-ups close the list. The builders here pass their plans through orderRecord and spread the
 * result where a field has to differ from its defaults. Fixed orders are dated relative to today,
 * so they stay recent whenever the list is built.
 */
import { accountPlans } from './accounts.ts';
import type { Operation, Party } from './books.ts';
import { addDays, type Day } from './days.ts';
import { regulations } from './dictionaries.ts';
import { nrb } from './numbers.ts';
import { type Order, type OrderPlan, orderRecord, orderTypes, signers } from './orders.ts';
import { people } from './people.ts';
import type { Profile } from './profiles.ts';
import { studioTopUps } from './topUps.ts';

/**
 * Counted in days back from today; an operation exactly this old is not historical yet.
 */
const historicalAfterDays = 90;

/**
 * Operation types without an entry here give undefined, and pastOrders then leaves the operation
 * out.
 */
const typeOf: Record<string, number> = {
  TRANSFER: orderTypes.domestic,
  TAX: orderTypes.tax,
  RECHARGE: orderTypes.recharge,
};

/** Wages are paid together, once a month. */
const wagesPackage = ({ title, documentDate }: Operation): number | undefined =>
  title.startsWith('Wynagrodzenie za') ? Number(documentDate.slice(0, 7).replace('-', '')) : undefined;

/** Every transfer of the history was an order once. */
function pastOrders(operations: Operation[], today: Day): Order[] {
  // Keyed by account id, because an operation carries only the id while orderRecord needs the
  // whole plan.
  const plans = new Map(Object.values(accountPlans).map((plan) => [plan.accountId, plan]));
  const lately = addDays(today, -historicalAfterDays);
  return operations.flatMap((operation) => {
    const orderType = typeOf[operation.type];
    const account = plans.get(operation.accountId);
    // The empty array makes flatMap drop the operation. The id is compared with undefined rather
    // than tested for truth, so an id of 0 would still pass.
    if (!orderType || !account || !operation.discretion || operation.orderId === undefined) return [];
    // An operation has one document date, so the order counts as created and carried out on the
    // same day. Wages get their month as package id: a date in May 2024 gives 202405, which puts
    // all wages of that month into one package.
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
      packageId: wagesPackage(operation),
    });
    return [{ ...order, historical: operation.documentDate < lately }];
  });
}

const { home, savings, euro, company } = accountPlans;

/** What still waits at home, and what went wrong there. */
function homeOrders(today: Day): Order[] {
  // Negative counts lie in the past, positive ones ahead.
  const day = (count: number): Day => addDays(today, count);
  // Spread first in each order, so a later orderType, as in the transfer to the savings account,
  // replaces the domestic one.
  const base = { orderType: orderTypes.domestic, account: home } as const;
  const abroad = { name: 'Lucia Ferri', nrb: 'IT58X0470404700000001147047' };
  // Orders that wait have a payment day ahead of today, while rejected ones were created and due
  // on the same past day and carry a reason. The foreign order adds its own fields after the
  // spread, since orderRecord fills none of them and would leave the recipient's address null.
  return [
    orderRecord({
      ...base,
      orderId: 870_001,
      other: people.brother,
      amount: 350,
      title: 'Wspólny prezent dla mamy',
      created: day(-1),
      paid: day(4),
      state: 'passedOn',
    }),
    orderRecord({
      ...base,
      orderId: 870_003,
      orderType: orderTypes.own,
      other: { name: savings.owner.name, nrb: savings.nrb },
      amount: 500,
      title: 'Na wakacje',
      created: day(-2),
      paid: day(9),
      state: 'passedOn',
    }),
    orderRecord({
      ...base,
      orderId: 870_002,
      other: people.school,
      amount: 1_280,
      title: 'Kurs hiszpańskiego, cały semestr',
      created: day(-6),
      paid: day(-6),
      state: 'rejected',
      reason: 'Brak wystarczających środków na rachunku.',
    }),
    {
      ...orderRecord({
        orderId: 870_004,
        orderType: orderTypes.foreign,
        account: euro,
        other: abroad,
        amount: 180,
        title: 'Corso di ceramica',
        created: day(-11),
        paid: day(-11),
        state: 'rejected',
        reason: 'Bank odbiorcy zwrócił przelew: rachunek zamknięty.',
      }),
      recipientAddress: 'Via dei Tigli 14, 40121 Bologna',
      foreignBic: 'FICTITM1',
      foreignBankName: 'Banca del Tiglio',
      foreignBankAddress: 'Piazza Maggiore 3, Bologna',
      foreignRecipientCountryId: 380,
      foreignTransactionCosts: 'SHA',
      foreignCurrencyDate: 'SPOT',
      foreignOrderType: 'przelew-sepa',
      amountInWords1: 'sto osiemdziesiąt EUR',
      contactPerson: home.owner.name,
      notifySmsNumber: '600700800',
    },
  ];
}

/**
 * These ids share a number space with the wages packages, whose ids are a year and month such as
 * 202405. Keep new ones out of that range, or wages would fall into the same package.
 */
const packageIds = { invoices: 880_101, bonuses: 880_102, refunds: 880_103 };

/** Packages that are no wages of a month. */
export const openPackages: Readonly<Record<number, [name: string, type: number]>> = {
  [packageIds.invoices]: ['Faktury dostawców', 1],
  [packageIds.bonuses]: ['Premie świąteczne', 2],
  [packageIds.refunds]: ['Zwroty za warsztaty', 1],
};

/**
 * The number is built by nrb(), so its check digits hold and isNrb accepts it. Its digits alone do
 * not show that the account is closed.
 */
const closed: Party = { name: people.accountant.name, nrb: nrb('own', 6110047752) };
/**
 * Raises the last digit by one, with 9 turning into 0, and keeps the check digits, so a number
 * that was valid before no longer leaves 1 when divided by 97. The courier must have a number, or
 * loading this module throws.
 */
const mistyped: Party = {
  name: people.courier.name,
  nrb: people.courier.nrb!.replace(/.$/, (last) => String((Number(last) + 1) % 10)),
};

/** Much to sign in the studio, and in two packages something that cannot be carried out. */
function studioOrders(today: Day): Order[] {
  const [yesterday, tooLongAgo] = [addDays(today, -1), addDays(today, -10)];
  const { invoices, bonuses, refunds } = packageIds;
  // Recipient, amount and title, then optional fields that override the defaults set below. Rows
  // without a packageId stand alone.
  const plans: [Party, number, string, Partial<OrderPlan>?][] = [
    [people.clay, 2_416.8, 'FV 4417, glina szamotowa'],
    [people.courier, 318.57, 'Przesyłki, faktura 1180'],
    [people.van, 8_240, 'Wykup samochodu z leasingu'],
    [people.studio, 640, 'Rozliczenie ogrzewania', { state: 'signed' }],
    [people.clay, 4_190.4, 'FV 4431, szkliwa', { packageId: invoices }],
    [people.energy, 1_286.35, 'Energia, pracownia', { packageId: invoices }],
    [people.gas, 934.2, 'Gaz, pracownia', { packageId: invoices }],
    [people.internet, 89, 'Internet, pracownia', { packageId: invoices }],
    [people.studio, 1_845, 'Najem magazynu', { packageId: invoices }],
    [people.painter, 1_061.03, 'Malowanie kafli, umowa 14', { packageId: invoices }],
    [people.van, 4_412.05, 'Przegląd samochodu', { packageId: invoices, paid: tooLongAgo }],
    [mistyped, 318.57, 'Przesyłki, faktura 1164', { packageId: invoices }],
    [closed, 246, 'Przygotowanie sprawozdania', { packageId: invoices }],
    [people.potter, 850, 'Premia świąteczna', { packageId: bonuses, state: 'signed' }],
    [people.painter, 850, 'Premia świąteczna', { packageId: bonuses, state: 'signed' }],
    [people.friend, 220, 'Zwrot za warsztaty', { packageId: refunds, paid: tooLongAgo }],
    [people.mother, 220, 'Zwrot za warsztaty', { packageId: refunds, paid: tooLongAgo }],
  ];
  // Ids follow from the position, 871001 to 871017 here, so a row inserted in the middle renumbers
  // those after it. An overdue row is created on its own payment day, not after it. The rest is
  // spread last so that its state and payment day win over the defaults.
  const orders = plans.map(([other, amount, title, rest], index) =>
    orderRecord({
      orderId: 871_001 + index,
      orderType: orderTypes.domestic,
      account: company,
      other,
      amount,
      title,
      created: rest?.paid ?? today,
      paid: today,
      state: 'new',
      ...rest,
    }),
  );
  // For a partly signed order orderRecord would enter the customer's signature. It is replaced
  // with the colleague's, so the customer's is the one still to be given.
  const kiln: Order = {
    ...orderRecord({
      orderId: 871_050,
      orderType: orderTypes.domestic,
      account: company,
      other: { name: 'Piecownia Żar sp. z o.o.', nrb: people.clay.nrb },
      amount: 9_840,
      title: 'Zaliczka na piec do szkliwienia',
      created: yesterday,
      paid: today,
      state: 'partlySigned',
    }),
    clientSign: signers.colleague,
  };
  // Its terms are copied with agreed set to false, and sufficientAgreed is lowered to match, since
  // orderRecord assumes that nothing has to be agreed to.
  const express: Order = {
    ...orderRecord({
      orderId: 871_051,
      orderType: orderTypes.domestic,
      account: company,
      other: people.accountant,
      amount: 738,
      title: 'Obsługa księgowa, korekta',
      created: yesterday,
      paid: today,
      state: 'new',
      transferType: 'X',
    }),
    attachedFiles: regulations('10').map((one) => ({ ...one, agreed: false })),
    sufficientAgreed: false,
  };
  return [...orders, kiln, express];
}

/**
 * A profile gets either the company's orders or those at home, not both; the history and top-ups
 * are added in both cases.
 */
export const orderRecords = (profile: Profile, operations: Operation[], today: Day): Order[] => [
  ...pastOrders(operations, today),
  ...(profile.corporate ? studioOrders(today) : homeOrders(today)),
  ...studioTopUps(profile, today),
];
