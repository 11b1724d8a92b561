import type { LoadedList } from '../../core/lists/pageState.ts';

interface Operation {
  readonly documentDate: string | null;
  readonly amount: number | null;
  readonly currency: string | null;
}

type Sums = ReadonlyMap<string | null, number>;

const known = new WeakMap<LoadedList<Operation>, Sums>();

/** What a day's operations come to; `null` until that is known. */
export function daySum(list: LoadedList<Operation>, day: string | null): number | null {
  const sums = known.get(list) ?? sumDays(list);
  known.set(list, sums);
  // Operations without a date may be of many days.
  const sum = (day ? sums.get(day) : null) ?? Number.NaN;
  return Number.isNaN(sum) ? null : sum;
}

/** What cannot be summed is no number. */
function sumDays({ rows, hasMore, lastDaySum = Number.NaN }: LoadedList<Operation>): Sums {
  const sums = new Map<string | null, number>();
  let last: Operation | null = null;
  let isGap = false;
  for (const row of rows) {
    const isOtherMoney = row?.documentDate === last?.documentDate && row?.currency !== last?.currency;
    // A row that cannot be read may be of the day before it or of the one after it.
    const amount = row && !isGap && !isOtherMoney ? (row.amount ?? Number.NaN) : Number.NaN;
    isGap = !row;
    last = row ?? last;
    const day = last?.documentDate ?? null;
    sums.set(day, (sums.get(day) ?? 0) + amount);
  }
  // The last day may go on on the next page.
  if (hasMore) sums.set(last?.documentDate ?? null, lastDaySum);
  return sums;
}
