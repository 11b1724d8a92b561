import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { AclLevel, hasAccess } from '../../core/rights/rights.ts';
import { type MenuEntry, type MenuSection, shownSections } from '../menus/menu.ts';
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
  const rights = await blocProvider.get(AclService).latest();
  if (!hasAccess(rights, 'templates', AclLevel.create)) return false;
  return (await shownSections(newRecipientMenu, rights)).length > 0;
}
