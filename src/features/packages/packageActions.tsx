import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { openScreen } from '../../core/navigation/openScreen.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { orderResources } from '../../core/rights/rights.ts';
import type { PaymentPackage } from '../../models/orders.ts';
import { ActionList } from '../actions/actionList.ts';
import type { PackageAction } from '../payments/paymentTexts.ts';
import { signingActions } from '../payments/signingActions.ts';

const group = 'Paczka';

/** Makes the actions that change all orders of a package at once. */
const signing = signingActions(group, async (item: PaymentPackage, action: PackageAction) => {
  const { openPackageSigning } = await import('./openPackageSigning.tsx');
  await openPackageSigning(item, action);
});

const sign = signing('sign', { key: 'packageSign', title: 'Podpisz', icon: 'signature' });
const realize = signing('realization', { key: 'packageRealization', title: 'Zrealizuj', icon: 'send' });
const unpack = signing('unpack', { key: 'packageUnpack', title: 'Wypakuj', icon: 'package-export' });
const cancel = signing('revertSign', {
  key: 'packageCancel',
  title: 'Wycofaj podpis',
  icon: 'circle-x',
  revokes: true,
});

export const packageActions = new ActionList<PaymentPackage>('PACKAGE', [
  sign,
  realize,
  cancel,
  unpack,
  {
    key: 'packageOrders',
    group,
    title: 'Lista przelewów',
    icon: 'list-details',
    isAvailable: () => blocProvider.get(AclService).checkAccessAll(orderResources),
    run: (item) => openScreen(import('./PackageOrdersScreen.tsx'), 'PackageOrdersScreen', { item }),
  },
]);

/** The actions under the list of a package's orders; the last one is the main button. */
export const packagePaymentsActions = new ActionList<PaymentPackage>('PACKAGE_PAYMENTS', [
  unpack,
  cancel,
  sign,
  realize,
]);
