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

/** "(+48) 600 700 800", whether or not the number was stored with its country. */
export function formatPhoneNumber(number: Text): string {
  const digits = (number ?? '').replace(/\D/g, '').slice(-9);
  return digits && `(+48) ${digits.replace(/.{3}(?=.)/g, '$& ')}`;
}
