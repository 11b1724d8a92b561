import { openScreen } from '../../core/navigation/openScreen.ts';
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
        open: () => openScreen(import('../recipients/PaymentRecipientScreen.tsx'), 'PaymentRecipientScreen'),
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
        open: () => openScreen(import('../recipients/RecipientsListScreen.tsx'), 'RecipientsListScreen'),
      },
      {
        key: 'transfer_standing_order_list',
        title: 'Zlecenia stałe',
        icon: 'calendar-repeat',
        isShown: (rights) => hasAccess(rights, 'ordersStanding'),
        open: () => openScreen(import('../standingOrders/StandingOrdersScreen.tsx'), 'StandingOrdersScreen'),
      },
      {
        key: 'transfer_mobile_list',
        title: 'Doładowania',
        icon: 'device-mobile-check',
        isShown: (rights) => hasAccess(rights, 'mobileRecharge'),
        open: () => openScreen(import('../topUps/MobileRechargesScreen.tsx'), 'MobileRechargesScreen'),
      },
    ],
  },
];
