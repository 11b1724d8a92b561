/** Sort codes that no bank has. */
export const banks = {
  own: { code: '47470000', name: 'Bank Lipowy' },
  river: { code: '31310000', name: 'Bank Rzeczny S.A.' },
  fir: { code: '52520000', name: 'Bank Jodłowy S.A.' },
  guild: { code: '63630000', name: 'Bank Cechowy w Krakowie' },
  treasury: { code: '60000002', name: 'Bank Skarbowy' },
} as const;

export type BankCode = keyof typeof banks;

/** 26 digits whose check digits hold: the number, "PL00" behind it, must leave 1 when divided by 97. */
export function nrb(bank: BankCode, account: string | number): string {
  const number = banks[bank].code + String(account).padStart(16, '0');
  const rest = Number(BigInt(`${number}252100`) % 97n);
  return String(98 - rest).padStart(2, '0') + number;
}

export function isNrb(number: string): boolean {
  return /^\d{26}$/.test(number) && BigInt(`${number.slice(2)}2521${number.slice(0, 2)}`) % 97n === 1n;
}

export function bankNameOf(number: string): string | null {
  const bank = Object.values(banks).find(({ code }) => code === number.slice(2, 10));
  return bank?.name ?? null;
}

/** "1 234,50 PLN" */
export const amountText = (amount: number, currency = 'PLN'): string =>
  `${amount
    .toFixed(2)
    .replace('.', ',')
    .replace(/\B(?=(\d{3})+,)/g, '\u00a0')} ${currency}`;

const weighted = (digits: string, weights: number[]): number =>
  weights.reduce((sum, weight, index) => sum + weight * Number(digits[index]), 0);

/** Ten digits of a tax number; the last one checks the others. */
export function nip(first: string): string {
  return first + (weighted(first, [6, 5, 7, 2, 3, 4, 5, 6, 7]) % 11);
}

/** Eleven digits of a personal number. */
export function pesel(first: string): string {
  return first + ((10 - (weighted(first, [1, 3, 7, 9, 1, 3, 7, 9, 1, 3]) % 10)) % 10);
}
