import type { Core } from './core.ts';

/** Names an order, a package, a top-up, an approval or a BLIK payment. */
export type ItemId = number | string;

/** Money that left an account, and the items that it was paid for: an order, and its package. */
export interface Payment {
  items: (ItemId | null)[];
  amount: number;
}

/** How often the bank was asked to carry something out, and how often it did. */
export interface CarriedOut {
  /** Every `finish` and `confirm` that reached the bank, whatever it answered. */
  asked: number;
  /** The sum of each payment. */
  paid: number[];
}

export function carriedOut({ requests, authorizations, payments }: Core, item?: ItemId): CarriedOut {
  const isMeant = (one: ItemId | null | undefined): boolean => item === undefined || one === item;
  const asked = requests.filter(({ path, body }) => {
    const [, key] = path.match(/^authorization\/(\d+\/\d+)\/(?:finish|confirm)$/) ?? [];
    return key && !body.includes('"rejection":true') && isMeant(authorizations.itemOf(key));
  });
  const paid = payments.filter(({ items }) => items.some(isMeant));
  return { asked: asked.length, paid: paid.map(({ amount }) => amount) };
}
