import type { MobileRecharge } from '../../models/mobileRecharges.ts';
import { askForConsents } from '../regulations/ConsentsDialog.tsx';
import type { ConsentsSubject } from '../regulations/consentsBloc.ts';
import { orderTypeNumber } from '../regulations/orderTypeNumber.ts';
import { backToTopUps } from './openTopUps.tsx';
import { loadTopUp } from './phoneTopUp.tsx';

export const topUpConsents = ({ mobileRechargeId: id, attachedFiles }: MobileRecharge): ConsentsSubject => ({
  id: id!,
  kind: 8,
  referenceType: orderTypeNumber('M'),
  attachedFiles,
  fetchConsents: async () => (await loadTopUp(id!, { isQuiet: true }))?.attachedFiles ?? null,
  resources: ['mobileRecharges'],
});

/** Once the terms of a top-up are accepted, the list shows what can be done with it. */
export async function openTopUpConsents(topUp: MobileRecharge): Promise<void> {
  if (await askForConsents(topUpConsents(topUp))) await backToTopUps();
}
