import { type TranslateKeys, translate } from '../../core/translate.ts';

/** The bank's number for the kind of an order. */
export const orderTypes = { domestic: 1, tax: 3, foreign: 4, own: 5 } as const;

const labels: Readonly<Record<number, TranslateKeys>> = {
  1: 'order_type_internal',
  2: 'order_type_zus',
  3: 'order_type_us',
  4: 'order_type_external',
  5: 'order_type_own',
  8: 'order_type_payroll',
};

export function orderTypeLabel(orderType: number | null): string {
  const key = labels[orderType ?? 0];
  return key ? translate(key) : '';
}

/** Social insurance, payroll and top-ups are shown, but cannot be signed or copied here. */
export const hasForm = (orderType: number | null): boolean =>
  Object.values(orderTypes).some((type) => type === orderType);
