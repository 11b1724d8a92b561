import type { Day } from '../../core/dates.ts';

const locale = 'pl-PL';
const longDay = new Intl.DateTimeFormat(locale, { dateStyle: 'long' });
const shortDay = new Intl.DateTimeFormat(locale, { dateStyle: 'short' });
const paddedDay = new Intl.DateTimeFormat(locale, { day: '2-digit', month: '2-digit', year: 'numeric' });
const minutes = new Intl.DateTimeFormat(locale, { hour: '2-digit', minute: '2-digit' });
const seconds = new Intl.DateTimeFormat(locale, { timeStyle: 'medium' });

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

/** Reads the bank's "2026-03-01", alone or with a time; a time without a zone is the customer's own. */
export function parseDate(text: string): Date | null {
  if (!/^\d{4}-\d\d-\d\d/.test(text)) return null;
  // JavaScript takes a day without a time for midnight in Greenwich.
  const date = new Date(text.length === 10 ? `${text}T00:00` : text);
  return Number.isNaN(date.getTime()) ? null : date;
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
