import { type AclAction, parseAclActions } from '../../models/acl.ts';
import type { PackageAction, PaymentAction } from './paymentTexts.ts';

/** What the bank tells of an item, which is an order, a package or a top-up, at one moment. */
export interface ItemStatus {
  readonly status: number | null;
  /** The bank's own word for the status. */
  readonly statusName?: string | null;
  readonly mobileActions: string | null;
  /** Why the bank did not carry the item out. */
  readonly reason?: string | null;
  /** The item as its list shows it. */
  readonly item?: object;
  /** The orders of a package that leave. */
  readonly sentPart?: PackagePart;
}

/** Some orders of a package. What the bank does not tell of them is `null`. */
export interface PackagePart {
  readonly count: number | null;
  readonly amount: number | null;
}

/** Whether the customer can take one of these actions; `null` where the bank tells of none. */
export function offers(
  item: ItemStatus | null | undefined,
  ...actions: (PaymentAction | PackageAction)[]
): boolean | null {
  if (item?.mobileActions == null) return null;
  const offered = parseAclActions(item.mobileActions);
  return actions.some((action) => offered.includes(action as AclAction));
}
