import { dayText } from '../../core/dates.ts';
import type { SettingsProductHistoryChartRange } from '../../models/settings.ts';

export interface ChartPeriod {
  /** The first days of the days or months that the chart shows, oldest first. */
  readonly starts: readonly Date[];
  /** The last day of the last one. */
  readonly end: Date;
  /** How the bank names one of them: "2026-03-01", or "2026-03". */
  readonly keyOf: (start: Date) => string;
  readonly type: 'd' | 'm';
}

/** In days and months of the calendar: some days have 23 hours, others 25. */
export function computeChartPeriod(range: SettingsProductHistoryChartRange, today = new Date()): ChartPeriod {
  const [year, month, day] = [today.getFullYear(), today.getMonth(), today.getDate()];
  const backTo = <T>(count: number, start: (back: number) => T): T[] =>
    Array.from({ length: count }, (_, index) => start(count - 1 - index));
  if (range === 'days_7') {
    const starts = backTo(7, (back) => new Date(year, month, day - back));
    return { starts, end: new Date(year, month, day), keyOf: dayText, type: 'd' };
  }
  const starts = backTo(range === 'months_12' ? 12 : 6, (back) => new Date(year, month - back, 1));
  const keyOf = (start: Date) => dayText(start).slice(0, 7);
  return { starts, end: new Date(year, month + 1, 0), keyOf, type: 'm' };
}
