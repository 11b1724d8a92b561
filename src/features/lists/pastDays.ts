import { dayFromToday } from '../../core/dates.ts';
import type { DateBounds } from '../../ui/forms/dateRange.ts';

/** The days of which the bank keeps operations. */
export const pastDays = (): DateBounds => ({ firstDate: dayFromToday(-3650), lastDate: dayFromToday() });
