/*
 * Gives a profile one authorization in each status, with times counted back from a moment that is
 * passed in as milliseconds.
 */
import type { Profile } from './profiles.ts';

/** An operation begun in the web banking that the customer decides on the phone. Times are in seconds. */
export interface WaitingAuthorization {
  signId: number;
  type: number;
  title: string;
  text: string;
  createDate: number;
  expirationDate: number;
  status: 'ACTIVE' | 'ACCEPTED' | 'EXPIRED' | 'REJECTED';
  payload: { title: string; value: string; format: string }[];
}

const hour = 3600;

export function waitingRecords(profile: Profile, now: number): WaitingAuthorization[] {
  const seconds = Math.floor(now / 1000);
  const day = Math.floor(seconds / (24 * hour));
  const base = { type: 30, payload: [{ title: 'Adres IP', value: '192.0.2.47', format: 'IP' }] };
  const texts: [WaitingAuthorization['status'], number, string, string][] = [
    ['ACTIVE', 0, 'Zmiana adresu e-mail', 'Nowy adres: joanna@poczta.example'],
    ['ACCEPTED', 3, 'Dodanie zaufanego odbiorcy', 'Odbiorca: Halina Maj'],
    ['REJECTED', 9, 'Logowanie do bankowości internetowej', 'Logowanie z nowego urządzenia.'],
    ['EXPIRED', 21, 'Zmiana limitów przelewów', 'Nowy limit dzienny: 20 000,00 PLN'],
  ];
  return texts.map(([status, ago, title, text], index) => {
    // The active one began ten minutes ago and so has 50 minutes left of its hour; the others lie
    // whole days back.
    const createDate = status === 'ACTIVE' ? seconds - 600 : seconds - ago * 24 * hour;
    // Each day has a hundred ids to itself, and the offset keeps the profiles apart. On day 20000
    // the rejected one, 9 days old and at index 2, gets 1999103 for the person and 1999152 for the
    // company.
    const signId = (day - ago) * 100 + index + (profile.corporate ? 50 : 1);
    return { ...base, signId, title, text, createDate, expirationDate: createDate + hour, status };
  });
}
