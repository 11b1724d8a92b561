import { hasAccess } from '../../core/rights/rights.ts';
import type { AclResource } from '../../models/acl.ts';
import type { MenuEntry, MenuSection } from '../menus/menu.ts';
import { type PaymentAccountsKey, PaymentAccountsSource } from '../payments/paymentAccounts.ts';
import { transferLook } from '../transfers/transferLooks.ts';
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
        ...transferLook(1),
        isShown: canSave('ordersNormal', 'recipient_internal'),
        open: () => recipientForms.internal(),
      },
      {
        key: 'recipient_us',
        title: 'Podatkowy',
        ...transferLook(3),
        isShown: canSave('ordersUs', 'recipient_us'),
        open: () => recipientForms.us(),
      },
      {
        key: 'recipient_mobile',
        title: 'Doładowanie telefonu',
        ...transferLook(25),
        isShown: canSave('mobileRechargeRecipients', 'payment_mobile'),
        open: () => recipientForms.mobile(),
      },
    ],
  },
];
