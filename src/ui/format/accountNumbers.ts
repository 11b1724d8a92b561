type Text = string | null | undefined;

const inFours = (text: string): string => text.replace(/.{4}(?=.)/g, '$& ');

/** A Polish account number: "12 1020 1026 0000 0002 0140 1234". */
export function formatNrbAccountNumber(number: Text): string {
  const digits = (number ?? '').replace(/\D/g, '');
  return `${digits.slice(0, 2)} ${inFours(digits.slice(2))}`.trim();
}

/** Never cut, however long: the customer compares it with a letter or an invoice. */
export function formatIban(number: Text): string {
  return inFours((number ?? '').replace(/[^a-z\d]/gi, ''));
}

export function formatAccountNumberForDisplay(number: Text): string {
  return /^\d{26}$/.test(number ?? '') ? formatNrbAccountNumber(number) : formatIban(number);
}

/** The nine digits of a phone number, whether or not it was stored with its country. */
export const phoneDigits = (number: Text): string | null => number?.replace(/\D/g, '').slice(-9) || null;

/** "(+48) 600 700 800" */
export function formatPhoneNumber(number: Text): string {
  const digits = phoneDigits(number) ?? '';
  return digits && `(+48) ${digits.replace(/.{3}(?=.)/g, '$& ')}`;
}
