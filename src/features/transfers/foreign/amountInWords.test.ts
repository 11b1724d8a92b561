import { expect, it } from 'vitest';
import { amountToWords } from './amountInWords.ts';

it.each([
  ['1', 'PLN', 'jeden złoty'],
  ['21', 'PLN', 'dwadzieścia jeden złotych'],
  ['22', 'PLN', 'dwadzieścia dwa złote'],
  ['112', 'PLN', 'sto dwanaście złotych'],
  ['1234,56', 'PLN', 'jeden tysiąc dwieście trzydzieści cztery złote pięćdziesiąt sześć groszy'],
  ['12000010.01', 'PLN', 'dwanaście milionów dziesięć złotych jeden grosz'],
  ['2005,5', 'USD', 'dwa tysiące pięć dolarów pięćdziesiąt centów'],
  ['0,99', 'GBP', 'dziewięćdziesiąt dziewięć pensów'],
  ['7,05', 'CHF', 'siedem i pięć'],
  [',', 'EUR', ''],
  ['0,00', 'EUR', ''],
  [null, 'EUR', ''],
])('writes %s %s in words', (amount, currency, words) => {
  expect(amountToWords(amount, currency)).toBe(words);
});
