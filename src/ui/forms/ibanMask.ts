import type { InputMask } from './inputMask.ts';

const longest = 35;

/** An account number of any country in groups of four, as people copy it. */
export const ibanMask: InputMask = {
  drawn: /\s/g,
  accepts: (value) => value.length <= longest,
  show: (value) => value.replace(/.{4}(?=.)/g, '$& '),
  readPasted(text) {
    const number = text.replace(/\s/g, '');
    return number && number.length <= longest ? number : null;
  },
};
