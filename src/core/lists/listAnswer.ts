import type { RestRequest } from '../../api/restRequest.ts';
import { AmountWithCurrency } from '../../models/accounts.ts';
import type { PagedListResponse } from '../../models/list.ts';
import { decodeJson, encodeJson, type JsonValue } from '../../registry/json.ts';
import { readRecord } from '../../registry/record.ts';
import { appLogger } from '../log.ts';
import { AnswerError } from '../rest/answer.ts';
import { send } from '../rest/send.ts';
import type { Rows } from './rows.ts';

/** Where the rows of a list's answer stand, and what each of them is. */
export interface ListRows<T extends object> {
  readonly items: string;
  readonly record: new () => T;
  /** The bank adds this field up: for each currency, or all of it in the one named here. */
  readonly sums?: { readonly field: string; readonly currency?: string };
  /** 0: only the sums are asked for, and the rows may be left out. */
  readonly pageSize?: number | null;
}

export interface ListPage<T> {
  readonly rows: Rows<T>;
  /** How many items the bank holds under the same filters; `null` when it does not say. */
  readonly count: number | null;
  readonly sums: readonly AmountWithCurrency[];
}

export const emptyPage: ListPage<never> = { rows: [], count: 0, sums: [] };

/**
 * Asks the bank for a list or a page of it; `null` when it has no content. A row that cannot be read costs the
 * customer only that row.
 */
export async function sendForList<T extends object>(
  request: RestRequest<PagedListResponse>,
  rows: ListRows<T>,
  { isPart = false } = {},
): Promise<ListPage<T> | null> {
  const { data, rawText, isNoContent } = await send(request.setLenient());
  if (isNoContent) return null;
  const type = request.answer as new () => PagedListResponse;
  const answer = data ?? readRowByRow(type, rows, decodeJson(rawText ?? ''), isPart);
  const given = (answer as unknown as Record<string, readonly (T | null)[] | null>)[rows.items];
  const found = given ?? (rows.pageSize === 0 || answer.count === 0 ? [] : null);
  if (!found) throw new AnswerError('The answer is no list.');
  return { rows: found, count: answer.count, sums: readSums(answer, rows.sums) };
}

/**
 * Reads an answer that cannot be read as a whole. `null` stands for each row that cannot be read, and the log tells
 * why. If that is every row, it fails, unless the answer is only a part of the list.
 */
export function readRowByRow<A extends object>(
  type: new () => A,
  { items, record }: ListRows<object>,
  answer: JsonValue,
  isPart = false,
): A {
  const rows = answer instanceof Map ? answer.get(items) : null;
  if (!(answer instanceof Map) || !Array.isArray(rows)) throw new AnswerError('The answer is no list.');
  const readable = rows.map((row) => (isReadable(record, row) ? row : null));
  if (!isPart && rows.length > 0 && readable.every((row) => row === null))
    throw new AnswerError('No row of the answer can be read.');
  // A count or sums that cannot be read cost no rows.
  const beside = [...answer].filter(
    ([key, value]) => key !== items && isReadable(type, new Map([[key, value]])),
  );
  return readRecord(type, encodeJson(new Map([...beside, [items, readable]])));
}

function isReadable(record: new () => object, value: JsonValue): boolean {
  try {
    readRecord(record, encodeJson(value));
    return true;
  } catch {
    return false;
  }
}

/** A sum that is no number is left out. */
function readSums({ summary }: PagedListResponse, sums: ListRows<object>['sums']): AmountWithCurrency[] {
  if (!sums || !summary) return [];
  return summary.flatMap((row) => {
    try {
      const { amount, currency } = AmountWithCurrency.fromSummary(row ?? new Map(), sums.field);
      return new AmountWithCurrency({ amount, currency: sums.currency ?? currency });
    } catch (error) {
      appLogger().warning('Unable to read a sum.', error);
      return [];
    }
  });
}
