import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { AclLevel, hasAccess } from '../../core/rights/rights.ts';
import type { AclResource } from '../../models/acl.ts';
import { type MenuEntry, type MenuSection, shownSections } from '../menus/menu.ts';
import { type PaymentAccountsKey, PaymentAccountsSource } from '../payments/paymentAccounts.ts';
import { transferLooks } from '../transfers/transferLooks.ts';
import { recipientForms } from './recipientForms.tsx';

const canSave =
  (resource: AclResource, accounts: PaymentAccountsKey): MenuEntry['isShown'] =>
  async (rights) =>
    hasAccess(rights, resource) && new PaymentAccountsSource(accounts).showSendersAccounts();

export const newRecipientMenu: readonly MenuSection[] = [
  {
    title: 'Wybierz typ odbiorcy',
    entries: [
      {
        key: 'recipient_internal',
        title: 'Krajowy',
        ...transferLooks.domestic,
        isShown: canSave('ordersNormal', 'recipient_internal'),
        open: () => recipientForms.internal(),
      },
      {
        key: 'recipient_us',
        title: 'Podatkowy',
        ...transferLooks.tax,
        isShown: canSave('ordersUs', 'recipient_us'),
        open: () => recipientForms.us(),
      },
      {
        key: 'recipient_mobile',
        title: 'Doładowanie telefonu',
        ...transferLooks.phone,
        isShown: canSave('mobileRechargeRecipients', 'payment_mobile'),
        open: () => recipientForms.mobile(),
      },
    ],
  },
];

/** Whether this menu leads anywhere. */
export async function canSaveRecipients(): Promise<boolean> {
  const rights = await blocProvider.get(AclService).latest();
  if (!hasAccess(rights, 'templates', AclLevel.create)) return false;
  return (await shownSections(newRecipientMenu, rights)).length > 0;
}
