/*
 * Checks that momentOf gives Warsaw time under other system time zones.
 */
import { afterEach, expect, it } from 'vitest';
import { momentOf } from './days.ts';

const zone = process.env.TZ;
afterEach(() => {
  process.env.TZ = zone;
});

it.each(['America/New_York', 'Asia/Tokyo'])('keeps Polish time on a computer in %s', (elsewhere) => {
  process.env.TZ = elsewhere;
  // Summer time adds two hours and moves the date on.
  expect(momentOf(new Date('2026-07-01T22:30:05Z'))).toBe('2026-07-02T00:30:05');
  expect(momentOf(new Date('2026-12-31T22:59:00Z'))).toBe('2026-12-31T23:59:00');
});
