import { bankTime, bankZone, type Day } from '../../core/dates.ts';

/** What the customer reads is the time in Poland, wherever he is, as in all that his bank writes. */
export const polishFormat = (options: Intl.DateTimeFormatOptions) =>
  new Intl.DateTimeFormat('pl-PL', { timeZone: bankZone, ...options });

const longDay = polishFormat({ dateStyle: 'long' });
const shortDay = polishFormat({ dateStyle: 'short' });
const paddedDay = polishFormat({ day: '2-digit', month: '2-digit', year: 'numeric' });
const minutes = polishFormat({ hour: '2-digit', minute: '2-digit' });
const seconds = polishFormat({ timeStyle: 'medium' });

const styles = {
  /** "1 marca 2026" */
  day: [longDay],
  /** "1 marca 2026, 09:05:07" */
  moment: [longDay, seconds],
  /** "1.03.2026, 09:05" */
  short: [shortDay, minutes],
} as const;

export const weekdayNames = [
  'Poniedziałek',
  'Wtorek',
  'Środa',
  'Czwartek',
  'Piątek',
  'Sobota',
  'Niedziela',
] as const;

export type DateStyle = keyof typeof styles;

export function formatDate(date: Date, style: DateStyle = 'day'): string {
  return styles[style].map((format) => format.format(date)).join(', ');
}

/** Reads the bank's "2026-03-01", alone or with a time. That is the time in Poland, unless it names another zone. */
export function parseDate(text: string): Date | null {
  if (!/^\d{4}-\d\d-\d\d/.test(text)) return null;
  const moment = text.length === 10 ? `${text}T00:00` : text.replace(' ', 'T');
  const inSummer = new Date(`${moment}+02:00`);
  if (Number.isNaN(inSummer.getTime())) {
    const date = new Date(moment);
    return Number.isNaN(date.getTime()) ? null : date;
  }
  const isSummer = bankTime.format(inSummer).slice(11, 13) === moment.slice(11, 13);
  return isSummer ? inSummer : new Date(`${moment}+01:00`);
}

/** A date that cannot be read is shown as the bank wrote it. */
export function formatDateText(text: string | null | undefined, style: DateStyle = 'day'): string {
  const date = text ? parseDate(text) : null;
  return date ? formatDate(date, style) : (text ?? '');
}

export const formatDateTimeText = (text: string | null | undefined): string => formatDateText(text, 'moment');

/** "01.03.2026" */
export const formatDay = (day: Day): string => day.split('-').reverse().join('.');

/** "01-03-2026, 09:05:07" */
export function formatEpochMillis(milliseconds: number): string {
  const date = new Date(milliseconds);
  return `${paddedDay.format(date).replaceAll('.', '-')}, ${seconds.format(date)}`;
}
