import { type TranslateKeys, translate } from '../../core/translate.ts';
import { orderTypes } from '../../models/orders.ts';

const labels: Readonly<Record<number, TranslateKeys>> = {
  [orderTypes.domestic]: 'order_type_internal',
  [orderTypes.socialInsurance]: 'order_type_zus',
  [orderTypes.tax]: 'order_type_us',
  [orderTypes.foreign]: 'order_type_external',
  [orderTypes.own]: 'order_type_own',
  [orderTypes.payroll]: 'order_type_payroll',
};

export function orderTypeLabel(orderType: number | null): string {
  const key = labels[orderType ?? 0];
  return key ? translate(key) : '';
}
