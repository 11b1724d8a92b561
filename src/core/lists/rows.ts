import { encodeJson } from '../../registry/json.ts';
import type { RecordClass } from '../../registry/record.ts';

/** A list as the bank sent it; `null` stands for a row that cannot be read. */
export type Rows<T> = readonly (T | null)[];

export function readableRows<T extends object>(rows: Rows<T>): readonly T[] {
  return rows.includes(null) ? rows.filter((row) => row !== null) : (rows as readonly T[]);
}

/** Not every row has an id of its own, so all that it holds counts. */
function isSameRow(one: object | null, other: object | null): boolean {
  if (!one || !other) return one === other;
  const names = Object.keys(one) as (keyof typeof one)[];
  return (
    names.length === Object.keys(other).length &&
    names.every((name) => {
      const value: unknown = one[name];
      const isEqual = value === other[name];
      return isEqual || (typeof value === 'object' && encodeJson(value) === encodeJson(other[name]));
    })
  );
}

/** Most records begin with an id; `null` when the bank gives none. */
export function idOf(row: object | null): unknown {
  if (!row) return null;
  const [first] = (row.constructor as RecordClass).schema.fields;
  return (row as Record<string, unknown>)[first!.name];
}

/** Rows that come again as they were stay the same objects, by which a view finds where the customer stands. */
export function keepKnownRows<R extends object | null>(
  known: readonly R[],
  rows: readonly R[],
): readonly R[] {
  if (known.length === 0) return rows;
  // Only rows with the same id have to be compared.
  const byId = new Map<unknown, R[]>(rows.map((row) => [idOf(row), []]));
  for (const row of known) byId.get(idOf(row))?.push(row);
  return rows.map((row) => {
    const alike = byId.get(idOf(row))!;
    const place = alike.findIndex((other) => isSameRow(other, row));
    return place < 0 ? row : alike.splice(place, 1)[0]!;
  });
}
