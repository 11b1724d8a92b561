/** "2026-03-01": a day as the bank reads and writes it. */
export function dayText(date: Date): string {
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
}

const polishDate = new Intl.DateTimeFormat('en-US', {
  timeZone: 'Europe/Warsaw',
  year: 'numeric',
  month: 'numeric',
  day: 'numeric',
});

/**
 * Midnight of today, or of a day before or after it; a day of the calendar may have 23 hours, or 25. Today is what it
 * is at the bank, in Poland, wherever the phone is.
 */
export function dayFromToday(days = 0): Date {
  const [month = 0, day = 0, year = 0] = polishDate.format(new Date()).split('/').map(Number);
  return new Date(year, month - 1, day + days);
}
