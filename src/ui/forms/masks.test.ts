import { describe, expect, it } from 'vitest';
import { amountMask } from './amountMask.ts';
import { applyEdit, digitMask, type InputMask } from './inputMask.ts';
import { phoneMask } from './phoneMask.ts';

/** "12|34" is the text 1234 with the caret behind the 2. */
const box = (text: string) => ({ text: text.replace('|', ''), caret: text.indexOf('|') });
const written = ({ text, caret }: { text: string; caret: number }) =>
  `${text.slice(0, caret)}|${text.slice(caret)}`;

function press(mask: InputMask, before: string, key: string): string {
  const { text, caret } = box(before);
  if (key === 'Backspace') {
    const now = { text: text.slice(0, caret - 1) + text.slice(caret), caret: caret - 1 };
    return written(applyEdit(mask, text, now, 'deleteContentBackward'));
  }
  if (key === 'Delete') {
    const now = { text: text.slice(0, caret) + text.slice(caret + 1), caret };
    return written(applyEdit(mask, text, now, 'deleteContentForward'));
  }
  const now = { text: text.slice(0, caret) + key + text.slice(caret), caret: caret + key.length };
  return written(applyEdit(mask, text, now, 'insertText'));
}

describe('the amount box', () => {
  it.each([
    ['123|', '4', '1 234|'],
    ['1 234|', ',', '1 234,|'],
    ['1 234,|', '5', '1 234,5|'],
    ['12|', '.', '12.|'],
    ['|', ',', ',|'],
    ['|', '1.234,5', '1 234,5|'],
    ['|', '12,345', '|'],
    ['1| 234', '0', '10| 234'],
    ['1|23', '9', '1 9|23'],
    // What does not fit changes nothing, the caret included.
    ['12,34|', '5', '12,34|'],
    ['1|2,34', ',', '1|2,34'],
    ['12,|34', '5', '12,|34'],
    ['1 234|', 'a', '1 234|'],
    ['|12', '-', '|12'],
    ['1 |234', ' ', '1| 234'],
    ['123 456 789 012|', '3', '123 456 789 012|'],
    ['123 456 789 012|', ',', '123 456 789 012|'],
    ['12 345 678 901,2|', '3', '12 345 678 901,23|'],
    // A blank is no character of its own.
    ['1 |234', 'Backspace', '|234'],
    ['1| 234', 'Delete', '1|34'],
    ['12 3|45', 'Backspace', '1 2|45'],
    ['12,|34', 'Backspace', '1 2|34'],
    ['12|,34', 'Delete', '1 2|34'],
    ['1|', 'Backspace', '|'],
  ])('%s and %s give %s', (before, key, after) => {
    expect(press(amountMask, before, key)).toBe(after);
  });

  it.each([
    ['1 234,5', '1234,5'],
    ['1\u00a0234\u202f567,50', '1234567,50'],
    ['1.234,56', '1234,56'],
    ['1,234.56', '1234.56'],
    ["12'345.50", '12345.50'],
    ['1.234.567', '1234567'],
    [' 100 ', '100'],
    ['12,345', null],
    ['12.345', null],
    ['1,2,3', null],
    ['-5', null],
    ['12,50 PLN', null],
    ['abc', null],
    ['', null],
    ['1234567890123', null],
  ])('a pasted "%s" means %s', (text, value) => {
    expect(amountMask.readPasted(text)).toBe(value);
  });
});

describe('a box for digits', () => {
  const account = digitMask('00 0000 0000');

  it.each([
    ['12 3456|', '7', '12 3456 7|'],
    ['12 3456 7|', 'Backspace', '12 3456|'],
    ['12 |3456', 'Backspace', '1|3 456'],
    ['12 3456 7890|', '1', '12 3456 7890|'],
  ])('%s and %s give %s', (before, key, after) => {
    expect(press(account, before, key)).toBe(after);
  });

  it('shows all of a number that is too long', () => {
    expect(account.show('12345678901')).toBe('12 3456 78901');
  });
});

describe('a box for a phone number', () => {
  const typeIn = (keys: string) => [...keys].reduce((text, key) => press(phoneMask, text, key), '|');

  it.each([
    ['555 100 312', '555 100 312|'],
    ['+48 555 100 312', '555 100 312|'],
    ['48 555 100 312', '555 100 312|'],
    ['0048555100312', '555 100 312|'],
    ['(+48) 485-100-312', '485 100 312|'],
    // A number may begin like the country.
    ['485 100 312', '485 100 312|'],
    // What is not complete yet, or of another country, is no number of nine digits.
    ['+48 555 100 3', '+48 555 100 3|'],
    ['48 555 100 31', '48 555 100 31|'],
    ['+49 1512 3456', '+4915123456|'],
    ['555 100 3129', '555 100 312|'],
  ])('"%s", key by key, reads %s', (keys, text) => {
    expect(typeIn(keys)).toBe(text);
  });

  it('takes the country in front of a number that stands there', () => {
    const typed = [...'+48'].reduce((text, key) => press(phoneMask, text, key), '|555 100 312');
    expect(typed).toBe('|555 100 312');
  });

  it('takes a pasted number with or without its country, and none of another one', () => {
    const pasted = ['600-100-200', '+48 600 100 200', '0048600100200', '+49 1512 3456789'];
    expect(pasted.map((text) => phoneMask.readPasted(text))).toEqual([...Array(3).fill('600100200'), null]);
  });
});
