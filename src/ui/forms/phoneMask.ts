import type { InputMask } from './inputMask.ts';

/**
 * "48…" may be the country or a number that begins so: nine digits are a number, and eleven hold the country. What
 * begins with "+" or "00" is no number of nine digits, whatever follows.
 */
const typed = /^(\d{0,9}|48\d{8,9}|(\+|00)\d{0,13})$/;
const drawn = /[^\d+]/g;
const complete = /^(?:\+|00)?48(\d{9})$/;
const country = /^(?:\+48|0048|48(?=\d{8}$)|(?:\+|00).*)/;

/** A Polish phone number. Its country may come first, and goes when the number is complete. */
export const phoneMask: InputMask = {
  drawn,
  accepts: (value) => typed.test(value),

  show(value) {
    const number = value.replace(complete, '$1');
    const [prefix = ''] = country.exec(number) ?? [];
    return `${prefix} ${number.slice(prefix.length).replace(/.{3}(?=.)/g, '$& ')}`.trim();
  },

  readPasted(text) {
    const number = text.replace(drawn, '').replace(complete, '$1');
    return /^\d{1,9}$/.test(number) ? number : null;
  },
};
