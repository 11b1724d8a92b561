import { openScreen } from '../../core/navigation/openScreen.ts';
import { type AclRights, hasAccess, hasRights, orderResources } from '../../core/rights/rights.ts';
import type { MenuEntry } from '../menus/menu.ts';

const isCompany = (rights: AclRights) => hasAccess(rights, 'corpo');
const seesOrders = (rights: AclRights) => hasRights(rights, orderResources);
const seesPackages = (rights: AclRights) => hasAccess(rights, 'ordersPackages');

/** Where the customer finds what he has ordered; a company has both kinds on one screen. */
export const signingListTiles: readonly MenuEntry[] = [
  {
    key: 'transfer_package_to_sign_list',
    title: 'Zlecenia i paczki',
    icon: 'clipboard-list',
    isShown: (rights) => isCompany(rights) && (seesOrders(rights) || seesPackages(rights)),
    open: () => openScreen(import('./OrdersAndPackagesScreen.tsx'), 'OrdersAndPackagesScreen'),
  },
  {
    key: 'transfer_to_sign_list',
    title: 'Zlecenia',
    icon: 'clipboard-list',
    isShown: (rights) => !isCompany(rights) && seesOrders(rights),
    open: () => openScreen(import('./OrdersScreen.tsx'), 'OrdersScreen'),
  },
  {
    key: 'package_to_sign_list',
    title: 'Paczki',
    icon: 'clipboard-list',
    isShown: (rights) => !isCompany(rights) && seesPackages(rights),
    open: () => openScreen(import('../packages/PackagesScreen.tsx'), 'PackagesScreen'),
  },
];
