import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { AclLevel, hasAccess } from '../../core/rights/rights.ts';
import { isOffered, type MenuEntry, type MenuSection } from '../menus/menu.ts';
import { openPaymentForm } from '../payments/openPaymentForm.tsx';
import { recipientKinds, type SavedKind } from './recipientKinds.tsx';

const entryOf = (key: string, kind: SavedKind): MenuEntry => ({
  key,
  title: kind.transfer.title,
  ...kind.transfer.look,
  isShown: async (rights) => hasAccess(rights, kind.right) && kind.accounts.showSendersAccounts(),
  open: () => openPaymentForm(kind),
});

export const newRecipientMenu: readonly MenuSection[] = [
  {
    title: 'Wybierz typ odbiorcy',
    entries: [
      entryOf('recipient_internal', recipientKinds.domestic),
      entryOf('recipient_us', recipientKinds.tax),
      entryOf('recipient_mobile', recipientKinds.phone),
    ],
  },
];

/** Whether this menu leads anywhere. */
export async function canSaveRecipients(): Promise<boolean> {
  if (!(await blocProvider.get(AclService).checkAccess('templates', AclLevel.create))) return false;
  const entries = newRecipientMenu.flatMap((section) => section.entries);
  return (await Promise.all(entries.map(isOffered))).includes(true);
}
