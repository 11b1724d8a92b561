import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { popUntilScreen, pushKeepingHome } from '../../core/navigation/navigation.ts';
import { AclService } from '../../core/rights/aclService.ts';

/** Where this customer finds what he has ordered. */
async function loadOrdersScreen() {
  const isCompany = await blocProvider.get(AclService).checkAccess('corpo');
  return isCompany
    ? (await import('./OrdersAndPackagesScreen.tsx')).OrdersAndPackagesScreen
    : (await import('./OrdersScreen.tsx')).OrdersScreen;
}

/** From a result, which ends every way that led to it. */
export async function openOrders(): Promise<void> {
  const Orders = await loadOrdersScreen();
  void pushKeepingHome(<Orders />);
}

/** What was shown of an order or a package is old. */
export async function backToOrders(): Promise<void> {
  popUntilScreen(await loadOrdersScreen());
}
