import { CalendarDate } from '@internationalized/date';

/** Forms hold days as local dates at midnight. */
export function toDate({ year, month, day }: CalendarDate): Date {
  return new Date(year, month - 1, day);
}

export function toCalendarDate(date: Date): CalendarDate {
  return new CalendarDate(date.getFullYear(), date.getMonth() + 1, date.getDate());
}

/** "05.04.2026" */
export function formatDay(date: Date): string {
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return `${twoDigits(date.getDate())}.${twoDigits(date.getMonth() + 1)}.${date.getFullYear()}`;
}
