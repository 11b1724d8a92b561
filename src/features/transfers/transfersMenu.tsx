import { pushScreen } from '../../core/navigation/navigation.ts';
import { AclLevel, hasAccess } from '../../core/rights/rights.ts';
import type { AclResource } from '../../models/acl.ts';
import type { MenuEntry, MenuSection } from '../menus/menu.ts';
import { signingListTiles } from '../orders/ordersMenu.tsx';
import {
  domesticAccounts,
  foreignAccounts,
  mobileAccounts,
  ownAccounts,
  type PaymentAccountsSource,
  taxAccounts,
} from '../payments/paymentAccounts.ts';
import { openPhotoTransfer } from '../qr/openPhotoTransfer.tsx';
import { transferForms } from './transferForms.tsx';
import { transferLooks } from './transferLooks.ts';

/** A kind of payment shows to customers who may order it and have an account that can send it. */
const canOrder =
  (resource: AclResource, accounts: PaymentAccountsSource): MenuEntry['isShown'] =>
  async (rights) =>
    hasAccess(rights, resource) &&
    hasAccess(rights, resource, AclLevel.create) &&
    (await accounts.showSendersAccounts());

/** What the tab "Przelew" leads to. */
export const transfersMenu: readonly MenuSection[] = [
  {
    title: 'Przelewy',
    entries: [
      {
        key: 'transfer_poland',
        title: 'Krajowy',
        ...transferLooks.domestic,
        isShown: canOrder('ordersNormal', domesticAccounts),
        open: () => transferForms.domestic(),
      },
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
      {
        key: 'transfer_self',
        title: 'Własny',
        ...transferLooks.own,
        isShown: canOrder('ordersSelf', ownAccounts),
        open: () => transferForms.own(),
      },
      {
        key: 'transfer_tax',
        title: 'Podatkowy',
        ...transferLooks.tax,
        isShown: canOrder('ordersUs', taxAccounts),
        open: () => transferForms.tax(),
      },
      {
        key: 'transfer_external',
        title: 'Zagraniczny',
        ...transferLooks.foreign,
        isShown: canOrder('ordersExternal', foreignAccounts),
        open: () => transferForms.foreign(),
      },
      {
        key: 'transfer_mobile',
        title: 'Doładowanie telefonu',
        ...transferLooks.phone,
        isShown: canOrder('mobileRecharge', mobileAccounts),
        open: () => transferForms.mobile(),
      },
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
