import type { MobileRecharge } from '../../models/mobileRecharges.ts';
import { openPreparedPayment } from '../payments/openPreparedPayment.tsx';
import type { PaymentAction } from '../payments/paymentTexts.ts';
import { backToTopUps } from './openTopUps.tsx';
import { phoneTopUp, summaryOfTopUp } from './phoneTopUp.tsx';
import { loadTopUpStatus } from './topUpStatus.ts';

/** Signs a top-up, sends it, takes the signature back or deletes it. */
export async function openTopUpSigning(topUp: MobileRecharge, action: PaymentAction): Promise<void> {
  const { orderStatusId, operatorName } = topUp;
  const id = topUp.mobileRechargeId!;
  const payment = {
    id,
    summary: summaryOfTopUp(topUp, operatorName),
    wasCarriedOut: async () => (await loadTopUpStatus(id)) !== orderStatusId,
  };
  await openPreparedPayment(phoneTopUp, action, payment, { leave: backToTopUps });
}
