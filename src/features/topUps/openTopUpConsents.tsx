import type { MobileRecharge } from '../../models/mobileRecharges.ts';
import { askForConsents } from '../regulations/ConsentsDialog.tsx';
import { orderTypeNumber } from '../regulations/orderTypeNumber.ts';
import { backToTopUps } from './openTopUps.tsx';

/** Once the terms of a top-up are accepted, the list shows what can be done with it. */
export async function openTopUpConsents({ mobileRechargeId, attachedFiles }: MobileRecharge): Promise<void> {
  const isSaved = await askForConsents({
    id: mobileRechargeId!,
    kind: 8,
    referenceType: orderTypeNumber('M'),
    attachedFiles,
    resources: ['mobileRecharges'],
  });
  if (isSaved) await backToTopUps();
}
