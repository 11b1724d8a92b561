import { parseAmountValue } from '../../models/amount.ts';

export { parseAmountValue };

const formats = new Map<number, Intl.NumberFormat>();

function formatOf(decimals: number): Intl.NumberFormat {
  const known = formats.get(decimals);
  if (known) return known;
  const format = new Intl.NumberFormat('pl-PL', {
    useGrouping: 'always',
    minimumFractionDigits: decimals,
    maximumFractionDigits: decimals,
  });
  formats.set(decimals, format);
  return format;
}

export interface AmountFormat {
  currency?: string | null;
  decimals?: number;
  /** Stands between groups of three digits. */
  separator?: string;
}

/** A dinar has a thousand parts. Sums in all other currencies are written with two decimals. */
const thousandths = ['BHD', 'IQD', 'JOD', 'KWD', 'LYD', 'OMR', 'TND'];

export const decimalsOf = (currency: string | null | undefined): number =>
  thousandths.includes(currency ?? '') ? 3 : 2;

/** "1 234,50 PLN"; a negative amount begins with "- ". */
export function formatAmount(amount: number, format?: AmountFormat): string;
export function formatAmount(amount: number | null | undefined, format?: AmountFormat): string | null;
export function formatAmount(amount: number | null | undefined, format: AmountFormat = {}): string | null {
  if (amount === null || amount === undefined) return null;
  const { currency, decimals = decimalsOf(currency), separator = ' ' } = format;
  const digits = formatOf(decimals).format(Math.abs(amount)).replace(/\s/g, separator);
  // What rounds to nothing is no debt.
  const isNegative = amount < 0 && /[1-9]/.test(digits);
  return `${isNegative ? '- ' : ''}${digits}${currency ? ` ${currency}` : ''}`;
}

/** "10 000", but "1 234,50": decimals only where they say something. */
export function formatAmountCompact(value: unknown): string {
  const amount = parseAmountValue(value) ?? 0;
  return formatAmount(amount, { decimals: Number.isInteger(amount) ? 0 : 2 });
}

/** What cannot be read as an amount is neither above nor below a limit. */
export function isAmountAbove(value: unknown, limit: number, equal = false): boolean {
  const amount = parseAmountValue(value);
  return amount !== null && (equal ? amount >= limit : amount > limit);
}

export function isAmountBelow(value: unknown, limit: number, equal = false): boolean {
  const amount = parseAmountValue(value);
  return amount !== null && (equal ? amount <= limit : amount < limit);
}
