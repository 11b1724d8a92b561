import { encodeJson } from '../../registry/json.ts';
import type { ListPage } from './listAnswer.ts';
import { firstPage, type ListDefinition, type Pager } from './listDefinition.ts';
import type { LoadedList } from './pageState.ts';
import { isSameRow, keepKnownRows, type Rows, readableRows } from './rows.ts';

/** Asks the bank for one page, or for all rows at once. */
type Ask<T> = (pager: Pager | null) => Promise<ListPage<T>>;

/** What is held and the next page; `null` when the bank has changed the list meanwhile. */
export async function fetchNext<T extends object>(
  definition: ListDefinition<T>,
  held: LoadedList<T>,
  ask: Ask<T>,
): Promise<LoadedList<T> | null> {
  const { rows, count, sums } = held;
  if (rows.length === 0) return fetchAnew(definition, held, ask);
  const pager = pageAfter(rows, definition.pageSize!);
  const page = await ask(pager);
  const start = (pager.page - 1) * pager.size;
  const added = page.rows.slice(rows.length - start);
  const isContinued =
    (page.count ?? count) === count &&
    encodeJson(page.sums) === encodeJson(sums) &&
    rows.slice(start).every((row, index) => isSameRow(row, page.rows[index]));
  return isContinued ? listOf([...rows, ...added], page, page.rows.length === pager.size) : null;
}

/** What is held as the bank has it now, down to the last row that it still has, and at least `more` further ones. */
export async function fetchAnew<T extends object>(
  definition: ListDefinition<T>,
  held: LoadedList<T>,
  ask: Ask<T>,
  more = 0,
): Promise<LoadedList<T>> {
  const first = firstPage(definition);
  if (!first?.size || definition.isOnePage) {
    const page = await ask(first);
    return { ...listOf(keepKnownRows(held.rows, page.rows), page, false), hasMore: false };
  }
  // With room for what has come meanwhile.
  let size = held.rows.length + first.size;
  let page = await ask({ page: 1, size });
  const come = (page.count ?? 0) - held.count;
  // Such as the transfers of a package, which are booked at once.
  if (held.rows.length > 0 && come > first.size) {
    size += come;
    page = await ask({ page: 1, size });
  }
  const rows = keepKnownRows(held.rows, page.rows);
  const known = new Set(held.rows);
  const lastKnown = rows.findLastIndex((row) => known.has(row));
  const end = Math.max(first.size, held.rows.length + more, lastKnown + 1);
  return listOf(rows.slice(0, end), page, rows.length > end || rows.length === size);
}

/**
 * Pages are counted from the top of a list, so only rows that are there already tell whether it has shifted meanwhile:
 * the next page begins with the last of them. The bank takes any size; this one brings up to two pages of new rows
 * with as few others as can be.
 */
function pageAfter(rows: Rows<object>, pageSize: number): Pager {
  let last = rows.length - 1;
  // Among equal rows a shift would not show.
  while (last > 0 && isSameRow(rows[last], rows[last - 1])) last--;
  const start = Math.max(last - 1, 0);
  let best = { page: 1, size: 0 };
  let most = 0;
  for (let size = pageSize; size <= 3 * pageSize || most === 0; size++) {
    const page = Math.floor(start / size) + 1;
    const share = page - rows.length / size;
    if (share <= most) continue;
    best = { page, size };
    most = share;
  }
  return best;
}

/** `isFull`: a bank that does not count may have more. */
function listOf<T extends object>(
  rows: Rows<T>,
  { count, sums }: ListPage<T>,
  isFull: boolean,
): LoadedList<T> {
  const items = readableRows(rows);
  return {
    items,
    rows,
    hasMore: count === null ? isFull : rows.length < count,
    count: count ?? items.length,
    sums,
  };
}
