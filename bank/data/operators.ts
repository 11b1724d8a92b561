/*
 * Lists the phone operators with the sums they accept, and looks one up or checks an amount
 * against it.
 */
import { money } from '../json.ts';

/** Whose phones can be topped up. Without a limit the sum is 0. */
export const operators = [
  {
    mobileRechargeOperatorId: 1,
    name: 'Sieć Echo',
    minAmount: money(5),
    maxAmount: money(500),
    availableAmount: null,
  },
  {
    mobileRechargeOperatorId: 2,
    name: 'Mobilna Iskra',
    minAmount: money(0),
    maxAmount: money(0),
    availableAmount: '5,10,25,30,50,100',
  },
  {
    mobileRechargeOperatorId: 3,
    name: 'Fala GSM',
    minAmount: money(10),
    maxAmount: money(200),
    availableAmount: null,
  },
];

type Operator = (typeof operators)[number];

/**
 * The comparison is strict, so the text '1' finds nothing and gives undefined.
 */
export const findOperator = (id: unknown): Operator | undefined =>
  operators.find((one) => one.mobileRechargeOperatorId === id);

/** Operators sell whole złoty only. */
export function sells({ minAmount, maxAmount, availableAmount }: Operator, amount: number): boolean {
  // A list of sums takes precedence over the limits, which are 0 for such an operator: 25 is sold,
  // 20 is not.
  if (availableAmount) return availableAmount.split(',').includes(String(amount));
  return Number.isInteger(amount) && amount >= minAmount.value && amount <= maxAmount.value;
}
