import type { PaymentPackage } from '../../models/orders.ts';
import { packageStatusIcon } from '../../ui/marks/orderStatus.ts';
import { openOrders } from '../orders/openOrders.tsx';
import { PaymentResultScreen } from '../payments/PaymentResultScreen.tsx';
import { packageTexts } from '../payments/paymentTexts.ts';
import { resultTexts } from '../payments/resultTexts.ts';
import { useTold } from '../payments/standings.ts';
import type { SigningButton } from '../signing/signingBloc.ts';
import { shownPart } from './packageParts.ts';
import type { PackageStep } from './packageStep.ts';

interface PackageResultScreenProps {
  step: PackageStep;
  /** With which the customer went on. */
  button: SigningButton | null;
}

/** What has been done with a package, and what is still missing. */
export function PackageResultScreen({ step, button }: PackageResultScreenProps) {
  const { action, check, before, standings } = step;
  const told = useTold(standings);
  const latest = told.findLast((now) => now !== null);
  const item = (latest?.item as PaymentPackage | undefined) ?? step.item;
  const texts = resultTexts(packageTexts, {
    action,
    button,
    before,
    told,
    paymentDate: item.paymentDate,
    signStepsLeft: check.signStepsLeft,
  });
  const { amount, note } = shownPart(step, item, latest?.sentPart);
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
      standings={standings}
    />
  );
}
