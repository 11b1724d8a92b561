import { nrbChecksumValid } from '../../../ui/format/iban.ts';

/** The sum over the first digits, each multiplied by its weight. */
const weighted = (digits: string, weights: readonly number[]): number =>
  weights.reduce((sum, weight, index) => sum + weight * Number(digits[index]), 0);

const digitAt = (digits: string, index: number): number => Number(digits.at(index));

/** The tax number of a company, with or without its dashes. */
export function nipValid(text: string): boolean {
  const digits = text.replace(/^(\d{3})-(\d{3})-(\d\d)-(\d\d)$/, '$1$2$3$4');
  return /^\d{10}$/.test(digits) && weighted(digits, [6, 5, 7, 2, 3, 4, 5, 6, 7]) % 11 === digitAt(digits, 9);
}

/** The personal number of somebody who lives in Poland. */
export function peselValid(digits: string): boolean {
  if (!/^(?!000000)\d{11}$/.test(digits)) return false;
  return (10 - (weighted(digits, [1, 3, 7, 9, 1, 3, 7, 9, 1, 3]) % 10)) % 10 === digitAt(digits, 10);
}

/** The number of a company in the statistical register; one of its branches has five digits more. */
export function regonValid(digits: string): boolean {
  const checks = (weights: readonly number[]) =>
    (weighted(digits, weights) % 11) % 10 === digitAt(digits, weights.length);
  if (!/^(?!0+$)(\d{9}|\d{14})$/.test(digits) || !checks([8, 9, 2, 3, 4, 5, 6, 7])) return false;
  return digits.length === 9 || checks([2, 4, 8, 5, 0, 9, 7, 3, 6, 1, 2, 4, 8]);
}

/** The number of an identity card: three letters, a check digit and five more. */
export function idCardValid(text: string): boolean {
  if (!/^[A-Z]{3}\d{6}$/.test(text)) return false;
  const values = [...text].map((sign) => Number.parseInt(sign, 36));
  const [first, second, third, check, ...rest] = values as [number, number, number, number, ...number[]];
  const weights = [7, 3, 1];
  const sum = [first, second, third, ...rest].reduce((all, value, i) => all + value * weights[i % 3]!, 0);
  return sum % 10 === check;
}

/** The account of one taxpayer; its number holds his own. */
export function taxMicroAccountValid(number: string): boolean {
  const digits = number.replaceAll(' ', '');
  if (!nrbChecksumValid(digits)) return false;
  const [kind, payer] = [digits[13], digits.slice(14)];
  if (kind === '1') return peselValid(payer.slice(0, 11)) && payer.endsWith('0');
  return kind === '2' && nipValid(payer.slice(0, 10)) && payer.endsWith('00');
}
