import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { appLogger } from '../../core/log.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { AclLevel } from '../../core/rights/rights.ts';
import { type AclAction, type AclResource, parseAclActions } from '../../models/acl.ts';
import type { IconName } from '../../ui/icons/glyphs.ts';

/** Something that the customer can do with a product, an operation or the like. */
export interface ProductAction {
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
  /** The customer waits until it has ended. */
  readonly showsProgress?: boolean;
  /** What he reads when it fails; without it a general text. */
  readonly failureMessage?: string;
}

/** Names the list in what the phone keeps. */
export type ActionType = 'ACCOUNT' | 'ACCOUNT_STATEMENT' | 'HISTORY';

/** The bank names in a text what it allows with an item. */
export interface ActionItem {
  readonly mobileActions: string | null;
}

interface ActionHandler<T> {
  run: (item: T) => unknown;
  isAvailable: (item: T) => boolean | Promise<boolean>;
}

/** All actions for one kind of item. Each is offered as soon as a feature has told what it does. */
export class ActionList<T extends ActionItem> {
  private readonly handlers = new Map<string, ActionHandler<T>>();

  constructor(
    readonly type: ActionType,
    readonly actions: readonly ProductAction[],
    /** The shortcuts of a customer who has chosen none; without it he chooses none here. */
    readonly defaultShortcuts?: () => readonly string[],
  ) {}

  /** `isAvailable` tells what the rights of customer and item do not. */
  handle(
    key: string,
    run: ActionHandler<T>['run'],
    isAvailable: ActionHandler<T>['isAvailable'] = () => true,
  ) {
    if (!this.actions.some((action) => action.key === key)) throw new Error(`No such action: ${key}`);
    this.handlers.set(key, { run, isAvailable });
  }

  async run({ key }: ProductAction, item: T): Promise<void> {
    await this.handlers.get(key)?.run(item);
  }

  /** What the customer can do with the item, in the order of the list. */
  async availableFor(item: T): Promise<ProductAction[]> {
    const offered = await Promise.all(this.actions.map((action) => this.isOffered(action, item)));
    return this.actions.filter((_, index) => offered[index]);
  }

  /** An action that cannot be checked costs the customer only that one. */
  private async isOffered({ key, allowedBy, right, creates }: ProductAction, item: T): Promise<boolean> {
    const handler = this.handlers.get(key);
    if (!handler || (allowedBy && !parseAclActions(item.mobileActions).includes(allowedBy))) return false;
    const acl = blocProvider.get(AclService);
    try {
      if (right && !(await acl.checkAccess(right))) return false;
      if (right && creates && !(await acl.checkAccess(right, AclLevel.create))) return false;
      return await handler.isAvailable(item);
    } catch (error) {
      appLogger().warning(`Unable to check the action ${key}.`, error);
      return false;
    }
  }
}
