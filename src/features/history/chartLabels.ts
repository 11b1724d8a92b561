import { type Day, numbersOf } from '../../core/dates.ts';
import type { SettingsProductHistoryChartRange } from '../../models/settings.ts';
import { parseDate, polishFormat } from '../../ui/format/dates.ts';
import { toRomanNumeral } from '../../ui/format/numbers.ts';
import { capitalizeFirstLetter } from '../../ui/format/texts.ts';

const month = polishFormat({ month: 'short' });
const dayAndMonth = polishFormat({ day: 'numeric', month: 'short' });
const monthAndYear = polishFormat({ month: 'long', year: 'numeric' });
const longDay = polishFormat({ day: 'numeric', month: 'long' });

const short: Record<SettingsProductHistoryChartRange, (start: Day) => string> = {
  months_12: (start) => toRomanNumeral(numbersOf(start)[1]),
  months_6: (start) => month.format(parseDate(start)!),
  days_7: (start) => dayAndMonth.format(parseDate(start)!),
};

/** Fits under a pair of bars: "XII", "Gru", "5 maj". */
export function periodLabel(start: Day, range: SettingsProductHistoryChartRange): string {
  return capitalizeFirstLetter(short[range](start)).replaceAll('.', '');
}

/** For those who have the chart read out. */
export function periodName(start: Day, range: SettingsProductHistoryChartRange): string {
  return (range === 'days_7' ? longDay : monthAndYear).format(parseDate(start)!);
}
