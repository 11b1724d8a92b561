import { onFile } from '../payments/onFile.ts';
import { transferTexts } from '../payments/paymentTexts.ts';
import { toOrders } from './openOrders.tsx';
import { loadOrderStatus } from './orderOnFile.ts';

/** What all kinds of payment have in common that the bank keeps as orders. */
export const orderBase = {
  resource: 'orders',
  texts: transferTexts,
  toList: toOrders,
  ...onFile(loadOrderStatus),
} as const;
