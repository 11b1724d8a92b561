import { packageStatusIcon } from '../../ui/marks/orderStatus.ts';
import { openOrders } from '../orders/openOrders.tsx';
import { PaymentResultScreen } from '../payments/PaymentResultScreen.tsx';
import { packageTexts, resultTexts } from '../payments/paymentTexts.ts';
import type { SigningButton } from '../signing/signingBloc.ts';
import type { PackageStep } from './packageStep.ts';

interface PackageResultScreenProps {
  step: PackageStep;
  /** With which the customer went on. */
  button: SigningButton | null;
}

/** What has been done with a package, and what is still missing. */
export function PackageResultScreen({ step, button }: PackageResultScreenProps) {
  const { item, action, check, signed, count } = step;
  const isOnlySigned = button === 'sign' || button === 'signAndConfirm';
  const { title, notes } = resultTexts(packageTexts, { action, button, paymentDate: item.paymentDate });
  const missing = [
    signed.count === count ? '' : `Liczba przelewów: ${signed.count} z ${count}`,
    isOnlySigned && (check.signStepsLeft ?? 0) > 1 ? 'Paczka czeka jeszcze na podpis innej osoby.' : '',
  ];
  return (
    <PaymentResultScreen
      title={title}
      notes={[...notes, ...missing.filter(Boolean)]}
      icon={packageStatusIcon(item.status)}
      summary={{
        amount: signed.amount,
        currency: item.currency,
        headline: item.name,
        subline: `Paczka przelewów nr: ${item.packageId}`,
      }}
      next={{ label: 'ZLECENIA I PACZKI', run: openOrders }}
    />
  );
}
