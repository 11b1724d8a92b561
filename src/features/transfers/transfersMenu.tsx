import { pushScreen } from '../../core/navigation/navigation.ts';
import { AclLevel, hasAccess } from '../../core/rights/rights.ts';
import type { MenuEntry, MenuSection } from '../menus/menu.ts';
import { signingListTiles } from '../orders/ordersMenu.tsx';
import { openPaymentForm } from '../payments/openPaymentForm.tsx';
import { openPhotoTransfer } from '../qr/openPhotoTransfer.tsx';
import { type TransferKind, transferKinds } from './transferKinds.tsx';

/** A kind of payment shows to customers who may order it and have an account that can send it. */
const entryOf = (key: string, kind: TransferKind): MenuEntry => ({
  key,
  title: kind.title,
  ...kind.look,
  isShown: async (rights) =>
    hasAccess(rights, kind.right) &&
    hasAccess(rights, kind.right, AclLevel.create) &&
    (await kind.accounts.showSendersAccounts()),
  open: () => openPaymentForm(kind),
});

/** What the tab "Przelew" leads to. */
export const transfersMenu: readonly MenuSection[] = [
  {
    title: 'Przelewy',
    entries: [
      entryOf('transfer_poland', transferKinds.domestic),
      {
        key: 'transfer_recepient',
        title: 'Do odbiorcy',
        icon: 'user-share',
        isShown: (rights) => hasAccess(rights, 'templates'),
        open: async () => {
          const { PaymentRecipientScreen } = await import('../recipients/PaymentRecipientScreen.tsx');
          void pushScreen(<PaymentRecipientScreen />);
        },
      },
      entryOf('transfer_self', transferKinds.own),
      entryOf('transfer_tax', transferKinds.tax),
      entryOf('transfer_external', transferKinds.foreign),
      entryOf('transfer_mobile', transferKinds.phone),
      {
        key: 'transfer_photo',
        title: 'Fotoprzelew',
        icon: 'photo-scan',
        open: openPhotoTransfer,
      },
    ],
  },
  {
    title: 'Moje zlecenia',
    entries: [
      ...signingListTiles,
      {
        key: 'recepient_list',
        title: 'Odbiorcy',
        icon: 'address-book',
        isShown: (rights) => hasAccess(rights, 'templates'),
        open: async () => {
          const { RecipientsListScreen } = await import('../recipients/RecipientsListScreen.tsx');
          void pushScreen(<RecipientsListScreen />);
        },
      },
      {
        key: 'transfer_standing_order_list',
        title: 'Zlecenia stałe',
        icon: 'calendar-repeat',
        isShown: (rights) => hasAccess(rights, 'ordersStanding'),
        open: async () => {
          const { StandingOrdersScreen } = await import('../standingOrders/StandingOrdersScreen.tsx');
          void pushScreen(<StandingOrdersScreen />);
        },
      },
      {
        key: 'transfer_mobile_list',
        title: 'Doładowania',
        icon: 'device-mobile-check',
        isShown: (rights) => hasAccess(rights, 'mobileRecharge'),
        open: async () => {
          const { MobileRechargesScreen } = await import('../topUps/MobileRechargesScreen.tsx');
          void pushScreen(<MobileRechargesScreen />);
        },
      },
    ],
  },
];
