/**
 * The bank tells 5 from 5.0: a whole number that is an amount, a rate or a share goes out with its point.
 * Records therefore hold such values as `Decimal`; the compiler keeps the two kinds apart.
 */
export class Decimal {
  constructor(readonly value: number) {}

  /** How the bank's own files keep it. */
  toJSON(): unknown {
    return { decimal: this.value };
  }
}

export const decimal = (value: number): Decimal => new Decimal(Math.round(value * 1e6) / 1e6);

/** Amounts are rounded to the grosz. */
export const money = (value: number): Decimal => new Decimal(Math.round(value * 100) / 100);

const decimalText = (value: number): string => (Number.isInteger(value) ? value.toFixed(1) : String(value));

/** The JSON text of an answer. Maps keep their order, also with keys that look like numbers. */
export function encode(value: unknown): string {
  if (value === undefined || value === null) return 'null';
  if (value instanceof Decimal) return decimalText(value.value);
  if (typeof value !== 'object') return JSON.stringify(value);
  if (Array.isArray(value)) return `[${value.map(encode).join(',')}]`;
  const entries = value instanceof Map ? [...value] : Object.entries(value);
  const pairs = entries.filter(([, item]) => item !== undefined);
  return `{${pairs.map(([key, item]) => `${JSON.stringify(key)}:${encode(item)}`).join(',')}}`;
}

/** Reads a text that `JSON.stringify` made of records with decimals. */
export function decodeStored(text: string): unknown {
  return JSON.parse(text, (_, value) =>
    value && typeof value === 'object' && typeof value.decimal === 'number'
      ? new Decimal(value.decimal)
      : value,
  );
}
