import type { MobileRecharge } from '../../models/mobileRecharges.ts';
import { askForConsents } from '../regulations/ConsentsDialog.tsx';
import { orderTypeNumber } from '../regulations/orderTypeNumber.ts';

/** Once its terms are accepted, a top-up can be signed. */
export async function openTopUpConsents({ mobileRechargeId, attachedFiles }: MobileRecharge): Promise<void> {
  await askForConsents({
    id: mobileRechargeId!,
    kind: 8,
    referenceType: orderTypeNumber('M'),
    attachedFiles,
    resources: ['mobileRecharges'],
  });
}
