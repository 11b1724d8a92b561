import { describe, expect, it } from 'vitest';
import { amountMask } from './amountMask.ts';
import { applyEdit, digitMask, type InputMask } from './inputMask.ts';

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
  const phone = digitMask('000 000 000', '48');

  it.each([
    ['600|', '1', '600 1|'],
    ['600 1|', 'Backspace', '600|'],
    ['600 |100', 'Backspace', '60|1 00'],
    ['600 100 200|', '3', '600 100 200|'],
  ])('%s and %s give %s', (before, key, after) => {
    expect(press(phone, before, key)).toBe(after);
  });

  it('shows all of a number that is too long', () => {
    expect(phone.show('6001002003')).toBe('600 100 2003');
  });

  it('takes a pasted number with or without its country, and no longer one', () => {
    expect(['600-100-200', '+48 600 100 200', '+49 1512 3456789'].map(phone.readPasted)).toEqual([
      '600100200',
      '600100200',
      null,
    ]);
  });
});
