/*
 * Pairs inputs with the exact text or number expected from the amount formatters and the parser.
 * Each table row runs as a test of its own, and its title shows the values.
 */
import { describe, expect, it } from 'vitest';
import { type AmountFormat, formatAmount, formatAmountCompact, parseAmountValue } from './amount.ts';

describe('amounts', () => {
  // -0.001 rounds to "0,00" and, with no digit from 1 to 9 left, loses its sign. KWD takes three
  // decimals by itself.
  it.each<[number | null, AmountFormat, string | null]>([
    [1234.5, {}, '1 234,50'],
    [-1234.5, {}, '- 1 234,50'],
    [1234567.5, {}, '1 234 567,50'],
    [-0.001, {}, '0,00'],
    [1234.5, { decimals: 0 }, '1 235'],
    [7, { currency: 'PLN' }, '7,00 PLN'],
    [8.425, { currency: 'KWD' }, '8,425 KWD'],
    [1234.5, { separator: '' }, '1234,50'],
    [null, { currency: 'PLN' }, null],
  ])('shows %s with %o as %s', (amount, format, expected) => {
    expect(formatAmount(amount, format)).toBe(expected);
  });

  it.each([
    ['12,5', 12.5],
    ['12.', 12],
    [',5', 0.5],
    [12.5, 12.5],
    ['12 000', null],
    ['1.234,5', null],
    ['1e3', null],
    ['', null],
    [null, null],
  ])('reads %o as %o', (value, expected) => {
    expect(parseAmountValue(value)).toBe(expected);
  });

  // "abc" is read as null, which counts as 0, and a whole number gets no decimals.
  it.each([
    [10000, '10 000'],
    ['1234.5', '1 234,50'],
    ['abc', '0'],
  ])('shortens %o to %s', (value, expected) => {
    expect(formatAmountCompact(value)).toBe(expected);
  });
});
