import type { InputMask } from './inputMask.ts';

/** As typed, with at most two decimals; room for a separator only while the whole part leaves some. */
const typed = /^(\d{0,12}|\d{0,11}[.,]\d{0,2})$/;

/** Groups of three with one sign between them, then perhaps decimals behind another sign. */
const grouped = /^\d{1,3}(?:([ .,'])\d{3})(?:\1\d{3})*(?:(?!\1)[.,]\d{1,2})?$/;

/**
 * An amount: "12 345,67" in the box, "12345,67" as its value, with the separator that the customer typed.
 * Nothing that he types or pastes may turn into another sum: what does not fit leaves the box as it was.
 */
export const amountMask: InputMask = {
  drawn: /\s/g,
  accepts: (value) => typed.test(value),

  show(value) {
    const [whole = ''] = value.split(/[.,]/);
    return whole.replace(/\B(?=(\d{3})+$)/g, ' ') + value.slice(whole.length);
  },

  readPasted(text) {
    const amount = text.trim().replace(/\s/g, ' ');
    const sign = grouped.exec(amount)?.[1];
    const value = sign ? amount.replaceAll(sign, '') : amount;
    // "12,345" may be twelve and a bit or twelve thousand.
    const ambiguous = /^\d+[.,]\d{3}$/.test(amount);
    return value && !ambiguous && typed.test(value) ? value : null;
  },
};
