import type { AclAction } from '../../models/acl.ts';
import type { ActionItem, ProductAction } from '../actions/actionList.ts';

/** Makes the actions that change what the bank has on file. Each has to be confirmed, which `open` begins. */
export const signingActions =
  <T extends ActionItem, A extends AclAction>(group: string, open: (item: T, action: A) => Promise<void>) =>
  (action: A, looks: Pick<ProductAction, 'key' | 'title' | 'icon' | 'revokes'>): ProductAction<T> => ({
    ...looks,
    group,
    allowedBy: action,
    showsProgress: true,
    run: (item) => open(item, action),
  });
