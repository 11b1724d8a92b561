import { expect, it } from 'vitest';
import { periodLabel, periodName } from './chartLabels.ts';

it.each([
  ['months_12', 'X', 'październik 2026'],
  ['months_6', 'Paź', 'październik 2026'],
  ['days_7', '5 paź', '5 października'],
] as const)('%s: shows %s, reads %s', (range, label, name) => {
  const date = '2026-10-05';
  expect([periodLabel(date, range), periodName(date, range)]).toEqual([label, name]);
});
