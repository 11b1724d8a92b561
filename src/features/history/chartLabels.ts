import type { Day } from '../../core/dates.ts';
import type { SettingsProductHistoryChartRange } from '../../models/settings.ts';
import { parseDate } from '../../ui/format/dates.ts';
import { toRomanNumeral } from '../../ui/format/numbers.ts';
import { capitalizeFirstLetter } from '../../ui/format/texts.ts';

const formatOf = (options: Intl.DateTimeFormatOptions) => new Intl.DateTimeFormat('pl-PL', options);
const month = formatOf({ month: 'short' });
const dayAndMonth = formatOf({ day: 'numeric', month: 'short' });
const monthAndYear = formatOf({ month: 'long', year: 'numeric' });
const longDay = formatOf({ day: 'numeric', month: 'long' });

const short: Record<SettingsProductHistoryChartRange, (date: Date) => string> = {
  months_12: (date) => toRomanNumeral(date.getMonth() + 1),
  months_6: (date) => month.format(date),
  days_7: (date) => dayAndMonth.format(date),
};

/** Fits under a pair of bars: "XII", "Gru", "5 maj". */
export function periodLabel(start: Day, range: SettingsProductHistoryChartRange): string {
  return capitalizeFirstLetter(short[range](parseDate(start)!)).replaceAll('.', '');
}

/** For those who have the chart read out. */
export function periodName(start: Day, range: SettingsProductHistoryChartRange): string {
  return (range === 'days_7' ? longDay : monthAndYear).format(parseDate(start)!);
}
