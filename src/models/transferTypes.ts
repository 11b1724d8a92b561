import type { AclResource } from './acl.ts';

/** A way that money takes. */
export interface TransferType {
  /** The bank's letter for it. */
  readonly code: string;
  readonly name: string;
  /** What it means for a transfer that he orders; without it he cannot choose it there. */
  readonly description?: string;
  /** Tells such operations from others, which only have an arrow. */
  readonly picture?: string;
  /** What he must have a right to use … */
  readonly right?: AclResource;
  /** … or also to create something there. */
  readonly creates?: boolean;
  /** What he must have a right to create something in for a split payment. */
  readonly splitPaymentRight?: AclResource;
}

export const transferTypes: readonly TransferType[] = [
  {
    code: 'E',
    name: 'Standardowy',
    description: 'Przelew standardowy',
    right: 'ordersNormal',
    creates: true,
    splitPaymentRight: 'ordersSplitPayments',
  },
  {
    code: 'S',
    name: 'Sorbnet',
    description: 'Przelew natychmiastowy wysokokwotowy',
    right: 'ordersSorbnet',
    splitPaymentRight: 'ordersSplitPaymentsSorbnet',
  },
  {
    code: 'B',
    name: 'Ekspresowy',
    description: 'Przelew natychmiastowy (BlueCash)',
    right: 'ordersBluecash',
    splitPaymentRight: 'ordersSplitPaymentsBluecash',
  },
  {
    code: 'X',
    name: 'Express Elixir',
    description: 'Przelew natychmiastowy',
    right: 'ordersExpressElixir',
    splitPaymentRight: 'ordersSplitPaymentsExpressElixir',
  },
  { code: 'P', name: 'PayByNet' },
  { code: 'D', name: 'Doładowanie telefonu', right: 'mobileRecharge' },
  { code: 'L', name: 'BLIK', picture: 'resources/images/logo_blik.png' },
];

/** The types among which a customer chooses for a new transfer. */
export const transferTypeOptions = transferTypes.filter(({ description }) => description);

export const transferTypeOf = (code: string | null): TransferType | undefined =>
  transferTypes.find((type) => type.code === code);

export const transferTypeName = (code: string | null): string | null => transferTypeOf(code)?.name ?? null;
