/** A calendar day as the bank writes it, "2026-12-31". Texts of this form sort as days do. */
export type Day = string;

/** The bank keeps Polish time, wherever its computer stands. */
const clock = new Intl.DateTimeFormat('sv-SE', {
  timeZone: 'Europe/Warsaw',
  dateStyle: 'short',
  timeStyle: 'medium',
});

/** As the bank writes moments: "2026-12-31T08:00:00". */
export const momentOf = (time: Date | number): string => clock.format(time).replace(' ', 'T');

export const dayOf = (time: number): Day => momentOf(time).slice(0, 10);

export const today = (): Day => dayOf(Date.now());

/** "08:00:00" */
export const timeNow = (): string => momentOf(new Date()).slice(11);

export const dayNumber = (day: Day): number => Date.parse(`${day}T00:00:00Z`) / 86_400_000;

const fromNumber = (number: number): Day => new Date(number * 86_400_000).toISOString().slice(0, 10);

export const addDays = (day: Day, count: number): Day => fromNumber(dayNumber(day) + count);

/** 1 is Monday, 7 Sunday. */
export const weekday = (day: Day): number => ((dayNumber(day) + 3) % 7) + 1;

/** The given day of the month that lies `count` months after that of `day`, or its last day. */
export function monthDay(day: Day, count: number, dayOfMonth: number): Day {
  const [year = 0, month = 1] = day.split('-').map(Number);
  const last = new Date(Date.UTC(year, month + count, 0)).getUTCDate();
  return new Date(Date.UTC(year, month - 1 + count, Math.min(dayOfMonth, last))).toISOString().slice(0, 10);
}

/** Banks work from Monday to Friday: what falls on a weekend happens on Monday. */
export const workingDay = (day: Day): Day => (weekday(day) > 5 ? addDays(day, 8 - weekday(day)) : day);

export function* daysBetween(first: Day, last: Day): Generator<Day> {
  for (let day = first; day <= last; day = addDays(day, 1)) yield day;
}

const months = [
  'styczeń',
  'luty',
  'marzec',
  'kwiecień',
  'maj',
  'czerwiec',
  'lipiec',
  'sierpień',
  'wrzesień',
  'październik',
  'listopad',
  'grudzień',
];

/** "grudzień 2026" */
export const monthName = (day: Day): string => `${months[Number(day.slice(5, 7)) - 1]} ${day.slice(0, 4)}`;

/** Local time of a day, as the bank writes moments. What would lie ahead today happened in the night. */
export function moment(day: Day, time = '08:00:00'): string {
  const now = momentOf(new Date());
  const [planned, atNight] = [`${day}T${time}`, `${day}T00${time.slice(2)}`];
  if (planned <= now || day > now.slice(0, 10)) return planned;
  return atNight <= now ? atNight : `${day}T00:00:00`;
}
