/*
 * Turns the codes of tax and foreign orders into Polish words for display. Small tables and the
 * shared dictionaries hold the words, and the functions only look them up, so no state is kept
 * between calls. A code without an entry gives null in the two describing functions and never
 * throws.
 */
import { monthName } from './days.ts';
import { countries, foreignTransfer } from './dictionaries.ts';

/** What the codes in an order or a saved recipient mean, in the bank's words. */

const identifiers: Record<string, string> = {
  P: 'PESEL',
  N: 'NIP',
  R: 'REGON',
  1: 'Dowód osobisty',
  2: 'Paszport',
};

const monthly = ['Miesiąc', 'Dekada'];

/** Kind of tax period, and what its second and third number are; the first one is the year. */
const periods: Record<string, [name: string, parts: string[]]> = {
  R: ['Rok', []],
  P: ['Półrocze', ['Półrocze']],
  K: ['Kwartał', ['Kwartał']],
  M: ['Miesiąc', monthly],
  D: ['Dekada', monthly],
  J: ['Dzień', ['Miesiąc', 'Dzień']],
};

type Coded = Record<string, unknown>;

/**
 * Labels exist for the second and third number only, since the first is the year. For type K the
 * second label is Kwartał and the third is null.
 */
export function describeTax(order: Coded): Coded {
  const [period, labels] = periods[String(order.usPeriodType)] ?? [null, []];
  return {
    usTypeIdentifierDescription: identifiers[String(order.usTypeIdentifier)] ?? null,
    usPeriodTypeDescription: period,
    usPeriod1Description: order.usPeriod1 ?? null,
    usPeriod2Description: order.usPeriod2 ?? null,
    usPeriod3Description: order.usPeriod3 ?? null,
    usPeriod2Label: labels[0] ?? null,
    usPeriod3Label: labels[1] ?? null,
  };
}

/** "maj 2025, dekada 2"; nothing for a tax without a period. */
export function taxPeriodOf({ usPeriodType, usPeriod1, usPeriod2, usPeriod3 }: Coded): string {
  const [, labels] = periods[String(usPeriodType)] ?? [null, []];
  // True for M, D and J, whose second number is a month. The month then joins the year in the
  // first part of the text, and the third number becomes the detail.
  const isMonthly = labels[0] === monthly[0];
  // monthName reads the month from fixed places in the text, so 5 must be padded to 05.
  const time = isMonthly ? monthName(`${usPeriod1}-${String(usPeriod2).padStart(2, '0')}-01`) : usPeriod1;
  // A quarter has no month, so year 2025 with second number 2 gives "2025, kwartał 2".
  const [label, part] = isMonthly ? [labels[1], usPeriod3] : [labels[0], usPeriod2];
  return [time, part && `${label?.toLowerCase()} ${part}`].filter(Boolean).join(', ');
}

const labelOf = (options: { value: string; label: string }[], value: unknown): string | null =>
  options.find((option) => option.value === value)?.label ?? null;

/**
 * Ids are compared strictly and the country list holds numbers, so an id given as text finds no
 * name.
 */
export const describeForeign = (order: Coded): Coded => ({
  foreignCountryName: countries.find(({ id }) => id === order.foreignRecipientCountryId)?.name ?? null,
  foreignTransactionCostsDescription: labelOf(
    foreignTransfer['foreign-transaction-costs'],
    order.foreignTransactionCosts,
  ),
  foreignCurrencyDateDescription: labelOf(
    foreignTransfer['foreign-currency-date'],
    order.foreignCurrencyDate,
  ),
  foreignOrderTypeDescription: labelOf(foreignTransfer['foreign-order-type'], order.foreignOrderType),
});
