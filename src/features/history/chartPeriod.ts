import { type Day, dayFromToday, dayOf, numbersOf } from '../../core/dates.ts';
import type { SettingsProductHistoryChartRange } from '../../models/settings.ts';

export interface ChartPeriod {
  /** The first days of the days or months that the chart shows, oldest first. */
  readonly starts: readonly Day[];
  /** The last day of the last one. */
  readonly end: Day;
  /** How the bank names one of them: "2026-03-01", or "2026-03". */
  readonly keyOf: (start: Day) => string;
  readonly type: 'd' | 'm';
}

export function computeChartPeriod(
  range: SettingsProductHistoryChartRange,
  today = dayFromToday(),
): ChartPeriod {
  const [year, month, day] = numbersOf(today);
  const backTo = (count: number, start: (back: number) => Day): Day[] =>
    Array.from({ length: count }, (_, index) => start(count - 1 - index));
  if (range === 'days_7') {
    const starts = backTo(7, (back) => dayOf(year, month, day - back));
    return { starts, end: today, keyOf: (start) => start, type: 'd' };
  }
  const starts = backTo(range === 'months_12' ? 12 : 6, (back) => dayOf(year, month - back, 1));
  return { starts, end: dayOf(year, month + 1, 0), keyOf: (start) => start.slice(0, 7), type: 'm' };
}
