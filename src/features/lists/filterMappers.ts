import type { RestFilter } from '../../api/listQuery.ts';
import type { Day } from '../../core/dates.ts';
import { filterBy } from '../../core/lists/listFilters.ts';
import { Decimal } from '../../registry/json.ts';
import { parseAmountValue } from '../../ui/format/amount.ts';

/** Turns what a field of a form holds into a filter; an empty field filters nothing. */
export type FilterMapper<V> = (value: V | null) => RestFilter | null;

interface Range<V> {
  rangeDown?: V | null;
  rangeUp?: V | null;
}

export const FilterMappers = {
  text:
    (field: string, matchMode: '=' | 'ilike' | 'any_ilike' | 'null_or_=' | 'in'): FilterMapper<string> =>
    (value) => {
      // Phones put a blank after a word, and the bank would look for that, too.
      const text = value?.trim();
      return text ? filterBy(field, matchMode, text) : null;
    },

  id:
    (field: string): FilterMapper<number> =>
    (value) =>
      value === null ? null : filterBy(field, '=', value),

  /** The ends as the customer typed them. */
  amountRange:
    (field: string): FilterMapper<Range<string>> =>
    (range) => {
      const ends = inOrder(parseAmountValue(range?.rangeDown), parseAmountValue(range?.rangeUp));
      return rangeFilter(field, 'rangeBy', ends, (amount) => new Decimal(amount));
    },

  dateRange:
    (field: string): FilterMapper<Range<Day>> =>
    (range) =>
      rangeFilter(field, 'rangeByDate', inOrder(range?.rangeDown, range?.rangeUp), (day) => day),
};

type Ends<V> = readonly [down: V | null | undefined, up: V | null | undefined];

/** The customer may have mixed up the two. */
const inOrder = <V extends number | Day>(...[down, up]: Ends<V>): Ends<V> =>
  down != null && up != null && down > up ? [up, down] : [down, up];

function rangeFilter<V>(
  field: string,
  matchMode: string,
  [down, up]: Ends<V>,
  write: (end: V) => Decimal | string,
): RestFilter | null {
  const ends = new Map<string, Decimal | string>();
  if (down != null) ends.set('rangeDown', write(down));
  if (up != null) ends.set('rangeUp', write(up));
  return ends.size > 0 ? filterBy(field, matchMode, ends) : null;
}
