/** "2026-03-01", as the bank writes it. It stays this day wherever the phone goes, which a `Date` at midnight does not. */
export type Day = string;

/** Where a day begins, and the bank's times are at home. */
export const bankZone = 'Europe/Warsaw';

const polishDay = new Intl.DateTimeFormat('sv-SE', { timeZone: bankZone });

/** "2026-03-01 09:05:07", as the bank writes moments. */
export const bankTime = new Intl.DateTimeFormat('sv-SE', {
  timeZone: bankZone,
  dateStyle: 'short',
  timeStyle: 'medium',
});

export const numbersOf = (day: Day) =>
  day.split('-').map(Number) as [year: number, month: number, day: number];

/** Counts on over the ends of a month and a year: the day 0 is the last one of the month before. */
export function dayOf(year: number, month: number, day: number): Day {
  return new Date(Date.UTC(year, month - 1, day)).toISOString().slice(0, 10);
}

/** Today, or a day before or after it. Today is what it is at the bank, in Poland, wherever the phone is. */
export function dayFromToday(days = 0): Day {
  const [year, month, day] = numbersOf(polishDay.format(new Date()));
  return dayOf(year, month, day + days);
}
