import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { popUntilScreen, pushKeepingHome } from '../../core/navigation/navigation.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { translate } from '../../core/translate.ts';
import type { ResultAction } from '../payments/paymentKind.ts';
import type { StatusUpdates } from '../payments/statusUpdates.ts';

const isCompany = () => blocProvider.get(AclService).checkAccess('corpo');

/** Where this customer finds what he has ordered. */
const loadOrdersScreen = async () =>
  (await isCompany())
    ? (await import('./OrdersAndPackagesScreen.tsx')).OrdersAndPackagesScreen
    : (await import('./OrdersScreen.tsx')).OrdersScreen;

/** Leads there from a result, which ends every way that led to it. */
export async function openOrders(statusUpdates?: StatusUpdates): Promise<void> {
  const Orders = await loadOrdersScreen();
  void pushKeepingHome(<Orders statusUpdates={statusUpdates} />);
}

/** The button of a result that leads there, with the name of the screen. */
export async function toOrders(): Promise<ResultAction> {
  const title = (await isCompany())
    ? translate('view_payment_list_payments_and_packages_label')
    : translate('view_payment_list_payments_label');
  return { label: title.toLocaleUpperCase('pl'), run: openOrders };
}

/** Goes back to the lists when a page shows an order or a package that somebody has changed. */
export async function backToOrders(): Promise<void> {
  popUntilScreen(await loadOrdersScreen());
}
