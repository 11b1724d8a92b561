/*
 * Produces the saved recipients that a profile starts with, for transfers and for phone top-ups.
 * Each call builds new records from the constant parties, accounts and operators, and world.ts
 * puts them into tables keyed by templateId and rechargeRecipientId. For transfers a local helper
 * fills in the usual domestic values and each entry overrides what differs; tax entries go through
 * a second helper on top of the first.
 */
import { type Decimal, money } from '../json.ts';
import { accountPlans } from './accounts.ts';
import type { Party } from './books.ts';
import { bankNameOf } from './numbers.ts';
import { findOperator } from './operators.ts';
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
  /**
   * Lets in fields that only some kinds of recipient carry, such as usFormSymbol or foreignBic,
   * and also transferType and the like. The compiler does not check their spelling.
   */
  [taxOrForeign: string]: unknown;
}

/**
 * Spread over a record, this takes out the account that make fills in by default, so that no payer
 * is saved.
 */
const withoutPayer = { accountId: null, senderNrb: null };

export function recipientRecords(profile: Profile): Recipient[] {
  const account = profile.corporate ? accountPlans.company : accountPlans.home;
  // The spread of rest stands last, so whatever an entry passes wins over the default. The rent,
  // for example, replaces 0 with 2350, and has to do so in both amount and totalAmount.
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
  const treasury = taxAccountOf(profile);
  // The symbol serves in the name, as the title and as usFormSymbol. The payer's number and its
  // kind come from the profile, and taxAccountOf derives the account from the same number.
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
  // The ids of the two profiles do not overlap. clients[0] depends on the order of the list in
  // people.ts: another client put first there would be saved here under the old name.
  if (profile.corporate)
    return [
      make(5101, 'Glinoteka', people.clay, 'Faktura ', { favorite: true, trusted: true }),
      make(5102, 'Pracownia, najem', people.studio, 'Najem pracowni'),
      make(5103, 'Księgowość', people.accountant, 'Obsługa księgowa'),
      make(5104, 'Filiżanka, zwroty', clients[0]!, 'Zwrot'),
      tax(5105, 'VAT-7'),
    ];
  // The foreign entry at the end has to replace currency and currencyId as a pair, since the
  // defaults are PLN and 985.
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
  // An operator id that findOperator does not know gives an empty operatorName instead of an
  // error.
  return {
    rechargeRecipientId,
    phoneNumber,
    accountId,
    amount: money(amount),
    recipientName,
    mobileRechargeOperatorId: operatorId,
    operatorName: findOperator(operatorId)?.name ?? '',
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
