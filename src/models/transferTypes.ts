import type { AclResource } from './acl.ts';

/** A way that money takes. */
export interface TransferType {
  /** The bank's letter for it. */
  readonly code: string;
  /** The key of what operations that took it call it. */
  readonly name: `transfer_type_${'elixir' | 'sorbnet' | 'bluecash' | 'express_elixir' | 'PayByNet' | 'mobile' | 'blik'}`;
  /** What it is called where the customer chooses one. */
  readonly label?: string;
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
    name: 'transfer_type_elixir',
    label: 'Standardowy',
    description: 'Przelew standardowy',
    right: 'ordersNormal',
    creates: true,
    splitPaymentRight: 'ordersSplitPayments',
  },
  {
    code: 'S',
    name: 'transfer_type_sorbnet',
    label: 'Sorbnet',
    description: 'Przelew natychmiastowy wysokokwotowy',
    right: 'ordersSorbnet',
    splitPaymentRight: 'ordersSplitPaymentsSorbnet',
  },
  {
    code: 'B',
    name: 'transfer_type_bluecash',
    label: 'Ekspresowy',
    description: 'Przelew natychmiastowy (BlueCash)',
    right: 'ordersBluecash',
    splitPaymentRight: 'ordersSplitPaymentsBluecash',
  },
  {
    code: 'X',
    name: 'transfer_type_express_elixir',
    label: 'Express Elixir',
    description: 'Przelew natychmiastowy',
    right: 'ordersExpressElixir',
    splitPaymentRight: 'ordersSplitPaymentsExpressElixir',
  },
  { code: 'P', name: 'transfer_type_PayByNet' },
  { code: 'D', name: 'transfer_type_mobile', label: 'Doładowanie telefonu', right: 'mobileRecharge' },
  { code: 'L', name: 'transfer_type_blik', label: 'BLIK', picture: 'resources/images/logo_blik.png' },
];

/** Those among which a customer chooses who orders a transfer. */
export const transferTypeOptions = transferTypes.filter(({ description }) => description);

export const transferTypeOf = (code: string | null): TransferType | undefined =>
  transferTypes.find((type) => type.code === code);
