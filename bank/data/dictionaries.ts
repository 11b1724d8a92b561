/*
 * Builds the lists a customer chooses from when filling in an order: currencies with rates,
 * countries, foreign transfer options, tax forms, tax offices and regulations. Short tables are
 * expanded by small helpers into full records. The lists that don't depend on input are built once
 * on loading, while currency records take the day and regulations take the kind of reference.
 */
import { decimal } from '../json.ts';
import { type Currency, currencyIds } from './accounts.ts';
import { type Day, moment } from './days.ts';
import { nrb } from './numbers.ts';
import { people } from './people.ts';

/** Average rates in złoty. */
const rates: Record<Currency, [name: string, country: string, average: number]> = {
  PLN: ['złoty polski', 'Polska', 1],
  EUR: ['euro', 'strefa euro', 4.2618],
  USD: ['dolar amerykański', 'Stany Zjednoczone', 3.6472],
  GBP: ['funt szterling', 'Wielka Brytania', 4.8791],
  CHF: ['frank szwajcarski', 'Szwajcaria', 4.5527],
  CZK: ['korona czeska', 'Czechy', 0.1734],
};

/**
 * Distance of the widest rates from the average, on each side. The exchange rates use half of it.
 */
const margin = 0.02;

/**
 * A currency missing from the table counts as 1, the same as the złoty, and raises no error.
 */
export const averageRate = (currency: string): number => rates[currency as Currency]?.[2] ?? 1;

export function currencyRecords(today: Day) {
  return (Object.keys(rates) as Currency[]).map((symbol) => {
    const [name, country, average] = rates[symbol];
    // The złoty has no margin, so all its rates stay at 1. For EUR, with an average of 4.2618,
    // purchase is about 4.1766 and sale about 4.3470, while the exchange rates lie halfway to the
    // average.
    const spread = symbol === 'PLN' ? 0 : margin;
    return {
      avarage: decimal(average),
      collectionDate: today,
      country,
      currencyId: currencyIds[symbol],
      foreignTransfer: symbol !== 'CZK',
      name,
      publicDate: today,
      purchase: decimal(average * (1 - spread)),
      purchaseExchange: decimal(average * (1 - spread / 2)),
      sale: decimal(average * (1 + spread)),
      saleExchange: decimal(average * (1 + spread / 2)),
      supported: symbol === 'PLN' || symbol === 'EUR' || symbol === 'USD',
      symbol,
      unit: 1,
      updateDate: moment(today, '08:15:00'),
    };
  });
}

/** Letters and numbers of ISO 3166. */
const countryCodes =
  'AT040 BE056 BG100 CH756 CY196 CZ203 DE276 DK208 EE233 ES724 FI246 FR250 GB826 GR300 HR191 HU348 IE372 ' +
  'IS352 IT380 LI438 LT440 LU442 LV428 MT470 NL528 NO578 PT620 RO642 SE752 SI705 SK703 UA804 US840';
/**
 * The names come from the runtime's own language data, so the table above needs only codes.
 */
const countryNames = new Intl.DisplayNames('pl', { type: 'region' });

/**
 * Each code is cut after two letters: DE276 becomes symbol DE and id 276. Ids are numbers, so
 * AT040 gives 40 without its zero, and whoever looks up a country must use that form. The order
 * follows the Polish alphabet by name, not the order of the codes.
 */
export const countries = countryCodes
  .split(' ')
  .map((code) => ({ id: Number(code.slice(2)), symbol: code.slice(0, 2) }))
  .map(({ id, symbol }) => ({ id, name: countryNames.of(symbol)!, symbol, isIban: symbol !== 'US' }))
  .sort((one, other) => one.name.localeCompare(other.name, 'pl'));

/**
 * Only options that pass true are preselected, and each list below does so once.
 */
const option = (value: string, label: string, first = false) => ({ value, label, default: first });

/**
 * describeForeign finds its labels by these keys and values, so changing a value here leaves
 * orders that hold the old one without a description.
 */
export const foreignTransfer = {
  'foreign-currency-date': [
    option('SPOT', 'Za dwa dni', true),
    option('TOMNEXT', 'Jutro'),
    option('OVERNIGHT', 'Dzisiaj'),
  ],
  'foreign-order-type': [option('przelew-sepa', 'SEPA', true), option('swift', 'SWIFT')],
  'foreign-transaction-costs': [
    option('SHA', 'Nadawca i odbiorca (SHA)', true),
    option('OUR', 'Nadawca (OUR)'),
    option('BEN', 'Odbiorca (BEN)'),
  ],
};

/**
 * The two flags at the end are, in this order, whether a period is required and irpAllowed. The
 * VAT mark is not passed in but follows from the payment type.
 */
const symbol = (usFormSymbolId: number, name: string, paymentType: string, rest: [boolean, boolean]) => ({
  usFormSymbolId,
  name,
  paymentType,
  vatPayment: paymentType === 'VAT',
  periodRequired: rest[0],
  irpAllowed: rest[1],
});

export const taxForms = [
  symbol(1, 'PIT-37', 'PIT', [true, true]),
  symbol(2, 'PIT-36', 'PIT', [true, true]),
  symbol(3, 'PIT-4R', 'PIT', [true, true]),
  symbol(4, 'VAT-7', 'VAT', [true, true]),
  symbol(5, 'CIT-8', 'CIT', [true, true]),
  symbol(6, 'PCC-3', 'PCC', [false, false]),
  symbol(7, 'MANDATY', 'MANDATY', [false, false]),
];

const office = (usId: number, place: string, paymentType: string, account: string) => ({
  usId,
  nrb: nrb('treasury', account),
  name: 'Urząd Skarbowy',
  place,
  paymentType,
});

/**
 * The first office replaces its computed number with that of people.taxOffice, so it matches the
 * one used elsewhere for that office. The override must follow the spread to win. The last rows
 * give each of PIT, VAT and CIT two offices: VAT has index 1, hence ids 112 and 122 and account
 * numbers ending in 1.
 */
export const taxOffices = [
  { ...office(101, 'Kraków-Podgórze', 'PCC', '0222001208000000'), nrb: people.taxOffice.nrb },
  office(102, 'Kraków-Śródmieście', 'PCC', '0222001210000000'),
  office(103, 'Wieliczka', 'PCC', '0222001219000000'),
  office(104, 'Opole, centrum mandatowe', 'MANDATY', '0222001600000000'),
  ...['PIT', 'VAT', 'CIT'].flatMap((paymentType, index) => [
    office(111 + index, 'Kraków-Podgórze', paymentType, `022300120800000${index}`),
    office(121 + index, 'Wieliczka', paymentType, `022300121900000${index}`),
  ]),
];

/** What a service asks the customer to accept, by the kind of thing that asks. */
const regulationKinds: Record<string, [id: number, name: string, content: string, required: boolean][]> = {
  X: [[211, 'opłatę za przelew natychmiastowy', 'Opłata wynosi 5,00 PLN.', true]],
  top: [[212, 'regulamin doładowań telefonów', '', true]],
  blik: [[213, 'regulamin usługi BLIK', '', true]],
};

/**
 * Links the number a caller sends to a key of the table above. Both need an entry before a new
 * kind can show its regulations.
 */
const kindOfReference: Record<string, string> = { 10: 'X', 12: 'top', 17: 'blik' };

/**
 * An unknown reference type gives an empty list, so the customer is asked to accept nothing. The
 * type itself returns as categoryId, turned into a number.
 */
export const regulations = (referenceType: string) =>
  (regulationKinds[kindOfReference[referenceType] ?? ''] ?? []).map(([id, name, content, required]) => ({
    id,
    name,
    content,
    categoryId: Number(referenceType),
    link: content === '',
    required,
  }));
