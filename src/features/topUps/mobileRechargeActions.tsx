/*
 * Defines the actions on a phone top-up: signing and its variants, copying, accepting consents and
 * deleting. The signing kinds share one handler, and the modules for signing and consents are
 * loaded only when an action needs them.
 */
import type { MobileRecharge } from '../../models/mobileRecharges.ts';
import { ActionList } from '../actions/actionList.ts';
import type { PaymentAction } from '../payments/paymentTexts.ts';
import { signingActions } from '../payments/signingActions.ts';
import { openTransfer } from '../transfers/transferKinds.tsx';

const group = 'Doładowanie';

/**
 * signingActions gets the handler once and returns a maker of actions. Each signing(...) call
 * below names a PaymentAction, and that name tells openTopUpSigning what to do, so deletion passes
 * through here too.
 */
const signing = signingActions(group, async (topUp: MobileRecharge, action: PaymentAction) => {
  const { openTopUpSigning } = await import('./openTopUpSigning.tsx');
  await openTopUpSigning(topUp, action);
});

export const mobileRechargeActions = new ActionList<MobileRecharge>('MOBILE_RECHARGE', [
  signing('sign', { key: 'mobileRechargeSign', title: 'Podpisz', icon: 'signature' }),
  signing('signAndRealization', {
    key: 'mobileRechargeSignAndRealization',
    title: 'Podpisz i przekaż',
    icon: 'send',
  }),
  signing('realization', { key: 'mobileRechargeRealization', title: 'Zrealizuj', icon: 'send' }),
  signing('revertSign', {
    key: 'mobileRechargeCancel',
    title: 'Wycofaj podpis',
    icon: 'circle-x',
    revokes: true,
  }),
  {
    key: 'mobileRechargeCopy',
    group,
    title: 'Powiel',
    icon: 'copy',
    allowedBy: 'copy',
    // The whole top-up is handed to the 'phone' transfer as its source.
    run: (topUp) => openTransfer('phone', topUp),
  },
  {
    key: 'mobileRechargeRegulations',
    group,
    title: 'Akceptuj zgody',
    icon: 'file-check',
    allowedBy: 'editAgreements',
    run: async (topUp) => {
      const { openTopUpConsents } = await import('./openTopUpConsents.tsx');
      await openTopUpConsents(topUp);
    },
  },
  signing('delete', { key: 'mobileRechargeDelete', title: 'Usuń', icon: 'trash', revokes: true }),
]);
