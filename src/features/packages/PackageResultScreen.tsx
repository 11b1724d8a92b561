import type { PaymentPackage } from '../../models/orders.ts';
import { packageStatusIcon } from '../../ui/marks/orderStatus.ts';
import { openOrders } from '../orders/openOrders.tsx';
import { PaymentResultScreen } from '../payments/PaymentResultScreen.tsx';
import { packageTexts } from '../payments/paymentTexts.ts';
import { resultTexts } from '../payments/resultTexts.ts';
import { useStatuses } from '../payments/statusUpdates.ts';
import type { SigningButton } from '../signing/signingBloc.ts';
import { shownPart } from './packageParts.ts';
import type { PreparedPackage } from './preparedPackage.ts';

interface PackageResultScreenProps {
  prepared: PreparedPackage;
  /** The button with which the customer confirmed. */
  button: SigningButton | null;
}

/** What has been done with a package, and what is still missing. */
export function PackageResultScreen({ prepared, button }: PackageResultScreenProps) {
  const { action, check, before, statusUpdates } = prepared;
  const statuses = useStatuses(statusUpdates);
  const latest = statuses.findLast((now) => now !== null);
  const item = (latest?.item as PaymentPackage | undefined) ?? prepared.item;
  const texts = resultTexts(packageTexts, {
    action,
    button,
    before,
    statuses,
    paymentDate: item.paymentDate,
    signStepsLeft: check.signStepsLeft,
  });
  const { amount, note } = shownPart(prepared, item, latest?.sentPart);
  return (
    <PaymentResultScreen
      key={texts.title}
      {...texts}
      notes={note ? [...texts.notes, note] : texts.notes}
      icon={packageStatusIcon(item.status)}
      summary={{
        amount,
        currency: item.currency,
        headline: item.name,
        subline: `Paczka przelewów nr: ${item.packageId}`,
      }}
      next={{ label: 'ZLECENIA I PACZKI', run: openOrders }}
      statusUpdates={statusUpdates}
    />
  );
}
