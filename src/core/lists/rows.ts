import { encodeJson } from '../../registry/json.ts';

/** A list as the bank sent it; `null` stands for a row that cannot be read. */
export type Rows<T> = readonly (T | null)[];

export function readableRows<T extends object>(rows: Rows<T>): readonly T[] {
  const isReadable = (row: T | null) => row !== null;
  return rows.every(isReadable) ? rows : rows.filter(isReadable);
}

/** Not every row has an id of its own. */
export const isSameRow = (one: unknown, other: unknown): boolean =>
  one === other || (other !== undefined && encodeJson(one) === encodeJson(other));

/** Rows that come again as they were stay the same objects, by which a view finds where the customer stands. */
export function keepKnownRows<R extends object | null>(known: readonly R[], rows: readonly R[]): R[] {
  const byText = new Map<string, R[]>();
  for (const row of known) {
    const text = encodeJson(row);
    const equal = byText.get(text);
    if (equal) equal.push(row);
    else byText.set(text, [row]);
  }
  return rows.map((row) => byText.get(encodeJson(row))?.shift() ?? row);
}
