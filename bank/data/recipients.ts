import { type Decimal, money } from '../json.ts';
import { accountPlans } from './accounts.ts';
import type { Operation, Party } from './books.ts';
import { moment } from './days.ts';
import { bankNameOf } from './numbers.ts';
import { orderTypes } from './orders.ts';
import { clients, people } from './people.ts';
import { type Profile, taxAccountOf } from './profiles.ts';

export interface Recipient {
  templateId: number;
  name: string;
  orderType: number;
  recipientNrb: string | null;
  currencyId: number;
  title: string;
  favorite: boolean;
  trusted: boolean;
  /** Who pays, where the customer has saved that, too. */
  accountId: number | null;
  senderNrb: string | null;
  amount: Decimal;
  totalAmount: Decimal;
  currency: string;
  recipient: string;
  recipientBank: string | null;
  recipientName: string;
  recipientAddress: string | null;
  mobileActions: string;
  [taxOrForeign: string]: unknown;
}

const withoutPayer = { accountId: null, senderNrb: null };

export function recipientRecords(profile: Profile): Recipient[] {
  const account = profile.corporate ? accountPlans.company : accountPlans.home;
  const make = (
    templateId: number,
    name: string,
    party: Party,
    title: string,
    rest: Partial<Recipient> = {},
  ): Recipient => ({
    templateId,
    name,
    orderType: orderTypes.domestic,
    orderStatusId: 6,
    recipientNrb: party.nrb ?? null,
    currencyId: 985,
    title,
    transferType: 'E',
    favorite: false,
    trusted: false,
    accountId: account.accountId,
    senderNrb: account.nrb,
    amount: money(0),
    totalAmount: money(0),
    currency: 'PLN',
    recipient: party.name,
    splitPayment: false,
    recipientBank: bankNameOf(party.nrb ?? ''),
    recipientName: party.name,
    recipientAddress: null,
    mobileActions: 'use,delete',
    ...rest,
  });
  const treasury = { name: 'Mój rachunek podatkowy', nrb: taxAccountOf(profile) };
  const tax = (templateId: number, symbol: string): Recipient =>
    make(templateId, `Podatek ${symbol}`, treasury, symbol, {
      orderType: orderTypes.tax,
      usPayerName: profile.name,
      usTypeIdentifier: profile.taxNumber.kind,
      usIdentifier: profile.taxNumber.number,
      usFormSymbol: symbol,
      usPeriodType: 'R',
      usPeriod1: '2026',
    });
  if (profile.corporate)
    return [
      make(5101, 'Glinoteka', people.clay, 'Faktura ', { favorite: true, trusted: true }),
      make(5102, 'Pracownia, najem', people.studio, 'Najem pracowni'),
      make(5103, 'Księgowość', people.accountant, 'Obsługa księgowa'),
      make(5104, 'Filiżanka, zwroty', clients[0]!, 'Zwrot'),
      tax(5105, 'VAT-7'),
    ];
  return [
    make(5001, 'Pani Halina', people.landlady, 'Czynsz najmu', {
      favorite: true,
      trusted: true,
      amount: money(2_350),
      totalAmount: money(2_350),
    }),
    make(5002, 'Mama', people.mother, 'Dla mamy', { favorite: true }),
    make(5003, 'Michał', people.brother, 'Przelew środków', withoutPayer),
    make(5004, 'Agnieszka', people.friend, 'Przelew środków', { favorite: true }),
    make(5005, 'Szkoła językowa', people.school, 'Kurs hiszpańskiego', withoutPayer),
    tax(5006, 'PIT-37'),
    make(
      5007,
      'Lucia, Bolonia',
      { name: 'Lucia Ferri', nrb: 'IT58X0470404700000001147047' },
      'Corso di ceramica',
      {
        orderType: orderTypes.foreign,
        foreignBic: 'FICTITM1',
        foreignBankName: 'Banca del Tiglio',
        foreignRecipientCountryId: 380,
        foreignTransactionCosts: 'SHA',
        foreignCurrencyDate: 'SPOT',
        foreignOrderType: 'przelew-sepa',
        amount: money(120),
        totalAmount: money(120),
        currency: 'EUR',
        currencyId: 978,
        mobileActions: 'use',
      },
    ),
  ];
}

export const operators = [
  {
    mobileRechargeOperatorId: 1,
    name: 'Sieć Echo',
    minAmount: money(5),
    maxAmount: money(500),
    availableAmount: null,
  },
  {
    mobileRechargeOperatorId: 2,
    name: 'Mobilna Iskra',
    minAmount: money(0),
    maxAmount: money(0),
    availableAmount: '5,10,25,30,50,100',
  },
  {
    mobileRechargeOperatorId: 3,
    name: 'Fala GSM',
    minAmount: money(10),
    maxAmount: money(200),
    availableAmount: null,
  },
];

export interface RechargeRecipient {
  rechargeRecipientId: number;
  phoneNumber: string;
  accountId: number;
  amount: Decimal;
  recipientName: string;
  mobileRechargeOperatorId: number;
  operatorName: string;
  orderType: number;
  currency: string;
  currencyId: number;
  mobileActions: string;
}

export function rechargeRecipient(
  rechargeRecipientId: number,
  recipientName: string,
  phoneNumber: string,
  accountId: number,
  amount: number,
  operatorId: number,
): RechargeRecipient {
  return {
    rechargeRecipientId,
    phoneNumber,
    accountId,
    amount: money(amount),
    recipientName,
    mobileRechargeOperatorId: operatorId,
    operatorName: operators.find((one) => one.mobileRechargeOperatorId === operatorId)?.name ?? '',
    orderType: orderTypes.recharge,
    currency: 'PLN',
    currencyId: 985,
    mobileActions: 'use,delete',
  };
}

export function rechargeRecipientRecords(profile: Profile): RechargeRecipient[] {
  if (profile.corporate) return [];
  const { accountId } = accountPlans.home;
  return [
    rechargeRecipient(5201, 'Mój telefon', '555100247', accountId, 50, 1),
    rechargeRecipient(5202, 'Telefon mamy', '555100312', accountId, 30, 2),
  ];
}

export interface Recharge {
  mobileRechargeId: number;
  phoneNumber: string;
  accountId: number;
  clientId: number;
  amount: Decimal;
  creationDate: string;
  sendDate: string | null;
  mobileRechargeOperatorId: number;
  mobileRechargeForeignId: number;
  orderStatusId: number;
  orderId: number;
  operatorName: string;
  status: string;
  nrb: string;
  accountOwner: string;
  attachedFiles: object[];
  mobileActions: string;
}

/** The top-ups of the history; an order stands behind each. */
export function rechargeRecords(profile: Profile, operations: Operation[]): Recharge[] {
  return operations
    .filter(({ type, discretion }) => type === 'RECHARGE' && discretion)
    .map((operation) => ({
      mobileRechargeId: operation.decreeId,
      phoneNumber: operation.title.replace(/\D/g, ''),
      accountId: operation.accountId,
      clientId: profile.clientId,
      amount: operation.operationAmount,
      creationDate: moment(operation.documentDate, '12:20:00'),
      sendDate: moment(operation.documentDate, '12:20:04'),
      mobileRechargeOperatorId: 1,
      mobileRechargeForeignId: operation.decreeId,
      orderStatusId: 8,
      orderId: operation.orderId ?? operation.decreeId,
      operatorName: operation.senderReceiver,
      status: 'zrealizowany',
      nrb: operation.accountNrb,
      accountOwner: profile.name,
      attachedFiles: [],
      mobileActions: 'copy',
    }));
}
