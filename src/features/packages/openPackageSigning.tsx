import type { PaymentPackage } from '../../models/orders.ts';
import { backToOrders } from '../orders/openOrders.tsx';
import type { PackageAction } from '../payments/paymentTexts.ts';
import { openPrepared } from '../signing/openPrepared.ts';
import { PackageConfirmationScreen } from './PackageConfirmationScreen.tsx';
import { packageTitle, preparePackage } from './preparedPackage.ts';

/** Signs a package, sends it, takes the signature back or lets its orders go. */
export function openPackageSigning(item: PaymentPackage, action: PackageAction): Promise<void> {
  return openPrepared({
    title: packageTitle,
    leave: backToOrders,
    prepare: async () => (
      <PackageConfirmationScreen prepared={await preparePackage(item.packageId!, action)} />
    ),
  });
}
