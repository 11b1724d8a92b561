/** "2026-03-01": a day of the customer's own calendar, as the bank reads and writes it. */
export function dayText(date: Date): string {
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
}
