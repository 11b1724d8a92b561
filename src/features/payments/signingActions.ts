import type { AclAction } from '../../models/acl.ts';
import type { ActionItem, ProductAction } from '../actions/actionList.ts';
import type { PaymentAction } from './paymentTexts.ts';

/** Makes the actions that change what the bank has on file. Each has to be confirmed, which `open` begins. */
export const signingActions =
  <T extends ActionItem>(group: string, open: (item: T, action: PaymentAction) => Promise<void>) =>
  (
    action: PaymentAction & AclAction,
    looks: Pick<ProductAction, 'key' | 'title' | 'icon' | 'revokes'>,
  ): ProductAction<T> => ({
    ...looks,
    group,
    allowedBy: action,
    showsProgress: true,
    run: (item) => open(item, action),
  });
