import { useStream } from '../../core/bloc/hooks.ts';
import { packageStatusIcon } from '../../ui/marks/orderStatus.ts';
import { openOrders } from '../orders/openOrders.tsx';
import { stepOf } from '../payments/filedStep.ts';
import { PaymentResultScreen } from '../payments/PaymentResultScreen.tsx';
import { packageTexts } from '../payments/paymentTexts.ts';
import { resultTexts } from '../payments/resultTexts.ts';
import type { SigningButton } from '../signing/signingBloc.ts';
import type { PackageStep } from './packageStep.ts';

interface PackageResultScreenProps {
  step: PackageStep;
  /** With which the customer went on. */
  button: SigningButton | null;
}

/** What has been done with a package, and what is still missing. */
export function PackageResultScreen({ step, button }: PackageResultScreenProps) {
  const { item, action, check, signed, count, before, standings } = step;
  const isLastSignature = (check.signStepsLeft ?? 1) <= 1;
  const texts = resultTexts(packageTexts, {
    action,
    button,
    before,
    now: useStream(standings, null),
    paymentDate: item.paymentDate,
    missing: stepOf(action, button) !== 'sign' ? null : isLastSignature ? 'realization' : 'signature',
  });
  const notes = signed.count === count ? [] : [`Liczba przelewów: ${signed.count} z ${count}`];
  return (
    <PaymentResultScreen
      key={texts.title}
      {...texts}
      notes={[...texts.notes, ...notes]}
      icon={packageStatusIcon(item.status)}
      summary={{
        amount: signed.amount,
        currency: item.currency,
        headline: item.name,
        subline: `Paczka przelewów nr: ${item.packageId}`,
      }}
      next={{ label: 'ZLECENIA I PACZKI', run: openOrders }}
      standings={standings}
    />
  );
}
