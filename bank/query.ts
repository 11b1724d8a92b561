import { answer, BankError, noContent } from './core.ts';
import { Decimal } from './json.ts';

interface Filter {
  field: string;
  matchMode: string;
  value: unknown;
}

interface SummaryItem {
  field: string;
  operator: string;
}

export interface ListQuery {
  /** The parameters that are no part of the list query. */
  plain: Map<string, string>;
  filters: Filter[];
  summary: SummaryItem[];
  sort: { field: string; descending: boolean }[];
  page?: { number: number; size: number };
}

type Row = object;

const unreadable = (what: string): BankError => new BankError(400, `Nieprawidłowy parametr ${what}.`);

/** Base64 comes unescaped, "+" and all, so no form decoding may touch it. */
function decodeList<T>(name: string, text: string): T[] {
  try {
    const list: unknown = JSON.parse(Buffer.from(text, 'base64').toString('utf8'));
    if (Array.isArray(list)) return list as T[];
  } catch {
    // Refused below.
  }
  throw unreadable(name);
}

export function parseQuery(query: string): ListQuery {
  const parsed: ListQuery = { plain: new Map(), filters: [], summary: [], sort: [] };
  for (const part of query.split('&').filter(Boolean)) {
    const [, name = '', value = ''] = part.match(/^([^=]*)=?(.*)$/s) ?? [];
    if (name === 'filters') parsed.filters = decodeList('filters', value);
    else if (name === 'summary') parsed.summary = decodeList('summary', value);
    else if (name === 'sort') {
      const fields = decodeURIComponent(value).split(',').filter(Boolean);
      if (fields.some((field) => !/^[+-]\w+$/.test(field))) throw unreadable('sort');
      parsed.sort = fields.map((field) => ({ field: field.slice(1), descending: field.startsWith('-') }));
    } else if (name === 'page') {
      const [, number, size] = value.match(/^(\d+),(\d+)$/) ?? [];
      if (!number || !size || number === '0') throw unreadable('page');
      parsed.page = { number: Number(number), size: Number(size) };
    } else parsed.plain.set(name, decodeURIComponent(value));
  }
  return parsed;
}

const fieldOf = (row: Row, field: string): unknown => {
  const value = (row as Record<string, unknown>)[field];
  return value instanceof Decimal ? value.value : value;
};

const isEmpty = (value: unknown): boolean => value === null || value === undefined || value === '';

function equals(value: unknown, wanted: unknown): boolean {
  const text = String(wanted);
  if (isEmpty(value)) return false;
  if (typeof value === 'boolean') return (value ? ['t', 'true', '1'] : ['f', 'false', '0']).includes(text);
  if (typeof value === 'number') return value === Number(text);
  // A day fits every moment of it.
  return /^\d{4}-\d\d-\d\d$/.test(text) ? String(value).slice(0, 10) === text : value === text;
}

const contains = (value: unknown, wanted: unknown): boolean =>
  !isEmpty(value) && String(value).toLowerCase().includes(String(wanted).toLowerCase());

function inRange(value: unknown, range: unknown, ofDays: boolean): boolean {
  if (isEmpty(value) || !range || typeof range !== 'object') return false;
  const { rangeDown, rangeUp } = range as { rangeDown?: unknown; rangeUp?: unknown };
  const side = (item: unknown): string | number => (ofDays ? String(item).slice(0, 10) : Number(item));
  const own = side(value);
  return (isEmpty(rangeDown) || own >= side(rangeDown)) && (isEmpty(rangeUp) || own <= side(rangeUp));
}

const matchers: Record<string, (value: unknown, wanted: unknown) => boolean> = {
  '=': equals,
  in: (value, wanted) =>
    String(wanted)
      .split(',')
      .some((item) => equals(value, item)),
  ilike: contains,
  'null_or_=': (value, wanted) => isEmpty(value) || equals(value, wanted),
  isnull: (value) => isEmpty(value),
  '>=': (value, wanted) =>
    !isEmpty(value) && inRange(value, { rangeDown: wanted }, typeof value === 'string'),
  rangeBy: (value, wanted) => inRange(value, wanted, false),
  rangeByDate: (value, wanted) => inRange(value, wanted, true),
};

function fits(row: Row, { field, matchMode, value }: Filter): boolean {
  if (matchMode === 'any_ilike') return field.split(',').some((name) => contains(fieldOf(row, name), value));
  const matcher = matchers[matchMode];
  if (!matcher) throw new BankError(400, `Nieznany tryb filtra ${matchMode}.`);
  return matcher(fieldOf(row, field), value);
}

/** Refuses a field that no row has: a misspelt one would quietly filter everything away. */
function assertFields(rows: Row[], fields: string[]): void {
  const unknown = fields.find((field) => rows.length > 0 && !rows.some((row) => field in row));
  if (unknown) throw new BankError(400, `Nieznane pole ${unknown}.`);
}

function compare(first: unknown, second: unknown): number {
  if (isEmpty(first) || isEmpty(second)) return Number(isEmpty(second)) - Number(isEmpty(first));
  if (typeof first === 'string') return first < String(second) ? -1 : Number(first > String(second));
  return Number(first) - Number(second);
}

const sumText = (value: number): string => (Math.round(value * 100) / 100).toFixed(2);

/** One line for each value of the grouped field; every value is a text, but for orders, which count in numbers. */
function summarize(rows: Row[], items: SummaryItem[], countAsNumber: boolean): Record<string, unknown>[] {
  if (items.length === 0) return [];
  const groupFields = items.filter(({ operator }) => operator === 'groupBy').map(({ field }) => field);
  const groups = new Map<string, Row[]>(groupFields.length === 0 ? [['', rows]] : []);
  if (groupFields.length > 0)
    for (const row of rows) {
      const key = groupFields.map((field) => fieldOf(row, field)).join('\n');
      groups.set(key, [...(groups.get(key) ?? []), row]);
    }
  return [...groups.values()].map((group) =>
    Object.fromEntries(
      items.map(({ field, operator }) => {
        if (operator === 'count') return [field, countAsNumber ? group.length : String(group.length)];
        if (operator === 'groupBy') return [field, String(fieldOf(group[0]!, field))];
        if (operator !== 'sum') throw new BankError(400, `Nieznana operacja ${operator}.`);
        return [field, sumText(group.reduce((sum, row) => sum + Number(fieldOf(row, field) ?? 0), 0))];
      }),
    ),
  );
}

export interface ListResult<T extends Row> {
  items: T[];
  count: number;
  summary: Record<string, unknown>[];
}

export function runQuery<T extends Row>(rows: T[], query: ListQuery, countAsNumber = false): ListResult<T> {
  assertFields(rows, [
    ...query.filters
      .filter(({ matchMode }) => matchMode !== 'isnull')
      .flatMap(({ field }) => field.split(',')),
    ...query.sort.map(({ field }) => field),
    ...query.summary.map(({ field }) => field),
  ]);
  const found = rows.filter((row) => query.filters.every((filter) => fits(row, filter)));
  const sorted = [...found].sort((first, second) => {
    for (const { field, descending } of query.sort) {
      const order = compare(fieldOf(first, field), fieldOf(second, field));
      if (order !== 0) return descending ? -order : order;
    }
    return 0;
  });
  const { page } = query;
  const items = page ? sorted.slice((page.number - 1) * page.size, page.number * page.size) : sorted;
  return { items, count: found.length, summary: summarize(found, query.summary, countAsNumber) };
}

/** Lists come in pages of 10. What else can be asked for, by the list's own key: the latest rows, sums alone, all. */
const otherSizes: Readonly<Record<string, readonly number[]>> = {
  accounts: [0],
  history: [0, 3],
  cardsHistory: [3],
  creditsHistory: [3],
  orders: [0, 2],
  ordersPackages: [2],
  templates: [1_000_000],
};

/** The answer of a list under its own key; an empty page is "no content", but size 0 asks for the sums alone. */
export function listAnswer<T extends Row>(
  key: string,
  rows: T[],
  query: string,
  options: { countAsNumber?: boolean; ignoredField?: string | false } = {},
): Response {
  const parsed = parseQuery(query);
  const { number, size } = parsed.page ?? { number: 1, size: 10 };
  if (size !== 10 && !(number === 1 && otherSizes[key]?.includes(size))) throw unreadable('page');
  parsed.filters = parsed.filters.filter(({ field }) => field !== options.ignoredField);
  const { items, count, summary } = runQuery(rows, parsed, options.countAsNumber);
  if (count === 0 || (items.length === 0 && parsed.page?.size !== 0)) return noContent();
  return answer({ count, summary, [key]: items });
}
