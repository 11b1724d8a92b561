/** "2026-03-01": a day of the customer's own calendar, as the bank reads and writes it. */
export function dayText(date: Date): string {
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
}

/** Midnight of today, or of a day before or after it; a day of the calendar may have 23 hours, or 25. */
export function dayFromToday(days = 0): Date {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() + days);
}
