import { type TranslateKeys, translate } from '../../core/translate.ts';
import { type OrderType, orderTypes } from '../../models/orders.ts';

/** The name of an order's type. A top-up, which the bank lists among the orders once it is carried out, has none. */
const labels: Readonly<Record<OrderType, TranslateKeys | null>> = {
  [orderTypes.domestic]: 'order_type_internal',
  [orderTypes.socialInsurance]: 'order_type_zus',
  [orderTypes.tax]: 'order_type_us',
  [orderTypes.foreign]: 'order_type_external',
  [orderTypes.own]: 'order_type_own',
  [orderTypes.payroll]: 'order_type_payroll',
  [orderTypes.phone]: null,
};

export function orderTypeLabel(orderType: number | null): string {
  const key = labels[orderType as OrderType];
  return key ? translate(key) : '';
}
