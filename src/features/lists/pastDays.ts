import type { DateBounds } from '../../ui/forms/dateRange.ts';

/** The days of which the bank keeps operations. */
export function pastDays(): DateBounds {
  const lastDate = new Date();
  const firstDate = new Date(lastDate);
  firstDate.setDate(firstDate.getDate() - 3650);
  return { firstDate, lastDate };
}
