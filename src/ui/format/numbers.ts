import { parseAmountValue } from './amount.ts';

const rates = new Intl.NumberFormat('pl-PL', { minimumFractionDigits: 1, maximumFractionDigits: 20 });

/** An interest rate: "3,5", "7,0" */
export function formatRateText(rate: number | string | null | undefined): string | null {
  const value = parseAmountValue(rate);
  return value === null ? null : rates.format(value);
}

const romanDigits = {
  M: 1000,
  CM: 900,
  D: 500,
  CD: 400,
  C: 100,
  XC: 90,
  L: 50,
  XL: 40,
  X: 10,
  IX: 9,
  V: 5,
  IV: 4,
  I: 1,
};

/** Names months where there is no room for a word. */
export function toRomanNumeral(value: number): string {
  let left = value;
  let numeral = '';
  for (const [digit, worth] of Object.entries(romanDigits))
    for (; left >= worth; left -= worth) numeral += digit;
  return numeral;
}

const plurals = new Intl.PluralRules('pl');

/** The noun that fits a count: 1 dzień, 2 dni, 5 dni. */
export function spellWord(count: number, one: string, few: string, many: string): string {
  const form = plurals.select(Math.abs(count));
  if (form === 'one') return one;
  return form === 'few' ? few : many;
}

export function formatCountWithNoun(count: number, one: string, few: string, many: string): string {
  return `${count} ${spellWord(count, one, few, many)}`;
}

const daysOfUnit = new Map([
  ['D', 1],
  ['M', 30],
  ['Y', 365],
]);

/** How much of a deposit's term has passed, in per cent. The bank writes the term as "12" and "M". */
export function depositPercentLeft(
  daysLeft: number | null,
  period: string | null,
  unit: string | null,
): number {
  const days = Number(period?.replace(/\D/g, '')) * (daysOfUnit.get(unit?.toUpperCase() ?? '') ?? 0);
  if (daysLeft === null || !days) return 0;
  // Some months are longer than thirty days.
  return Math.max(0, Math.round((1 - daysLeft / days) * 10_000) / 100);
}
