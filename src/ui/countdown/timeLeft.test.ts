import { expect, it } from 'vitest';
import { formatTimeLeft } from './timeLeft.ts';

it.each([
  [61_500, '1:02'],
  [59_001, '1:00'],
  [9_001, '0:10'],
  [0, '0:00'],
  [3_723_000, '2:03'],
])('%i ms left are told as %s', (milliseconds, text) => {
  expect(formatTimeLeft(milliseconds)).toBe(text);
});
