import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { checkEach, type Offers } from '../../core/offers.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { AclLevel } from '../../core/rights/rights.ts';
import { type AclAction, type AclResource, parseAclActions } from '../../models/acl.ts';
import type { IconName } from '../../ui/icons/paths.ts';

/** Something that the customer can do with a product, an operation or the like. */
export interface ProductAction<T = never> {
  /** Names the action in its list, and on the phone when the customer has chosen it as a shortcut. */
  readonly key: string;
  /** What kind of thing it concerns. */
  readonly group: string;
  readonly title: string;
  readonly icon: IconName;
  /** In place of the icon. */
  readonly image?: string;
  /** What the customer must have a right to use … */
  readonly right?: AclResource;
  /** … or also to create something there. */
  readonly creates?: boolean;
  /** What the bank must allow with the one item. */
  readonly allowedBy?: AclAction;
  /** Tells what the rights of customer and item do not. */
  readonly isAvailable?: (item: T) => boolean | Promise<boolean>;
  /** Imports the screen that it opens when it runs: what is offered here costs a start nothing. */
  readonly run: (item: T, left?: AbortSignal) => unknown;
  /** Takes something back or deletes it: it stands out in red. */
  readonly revokes?: boolean;
  /** The customer waits until it has ended; whoever goes back meanwhile has `left`. */
  readonly showsProgress?: boolean;
  /** What he reads when it fails; without it a general text. */
  readonly failureMessage?: string;
}

/** The bank names in a text what it allows with an item. */
export interface ActionItem {
  readonly mobileActions: string | null;
}

/** All actions for one kind of item. */
export class ActionList<T extends ActionItem> {
  constructor(
    /** Names the list in what the phone keeps, such as "ACCOUNT". */
    readonly type: string,
    readonly actions: readonly ProductAction<T>[],
    /** The shortcuts of a customer who has chosen none; without it he chooses none here. */
    readonly defaultShortcuts?: () => readonly string[],
  ) {}

  /** What the customer can do with the item. Where that takes a while, `tell` hears how it stands. */
  offersFor(item: T, tell?: (offers: Offers<ProductAction<T>>) => void): Promise<Offers<ProductAction<T>>> {
    return checkEach(this.actions, (action) => isOffered(action, item), tell);
  }
}

async function isOffered<T extends ActionItem>(action: ProductAction<T>, item: T): Promise<boolean> {
  const { allowedBy, right, creates, isAvailable } = action;
  if (allowedBy && !parseAclActions(item.mobileActions).includes(allowedBy)) return false;
  const acl = blocProvider.get(AclService);
  if (right && !(await acl.checkAccess(right))) return false;
  if (right && creates && !(await acl.checkAccess(right, AclLevel.create))) return false;
  return (await isAvailable?.(item)) ?? true;
}
