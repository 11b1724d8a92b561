import type { PaymentOrder } from '../../models/orders.ts';
import { ActionList } from '../actions/actionList.ts';
import type { PaymentAction } from '../payments/paymentTexts.ts';
import { signingActions } from '../payments/signingActions.ts';
import { repeatOrder } from '../transfers/transferKinds.tsx';

const group = 'Zlecenie';

const signing = signingActions(group, async (order: PaymentOrder, action: PaymentAction) => {
  const { openOrderSigning } = await import('./openOrderSigning.tsx');
  await openOrderSigning(order, action);
});

export const orderActions = new ActionList<PaymentOrder>('PAYMENT', [
  signing('sign', { key: 'paymentSign', title: 'Podpisz', icon: 'signature' }),
  signing('signAndRealization', {
    key: 'paymentSignAndRealization',
    title: 'Podpisz i przekaż',
    icon: 'send',
  }),
  signing('realization', { key: 'paymentRealization', title: 'Zrealizuj', icon: 'send' }),
  signing('revertSign', {
    key: 'paymentCancel',
    title: 'Wycofaj podpis',
    icon: 'circle-x',
    revokes: true,
  }),
  {
    key: 'paymentCopy',
    group,
    title: 'Powiel',
    icon: 'copy',
    allowedBy: 'copy',
    run: (order) => repeatOrder(order),
  },
  {
    key: 'paymentRegulations',
    group,
    title: 'Akceptuj zgody',
    icon: 'file-check',
    allowedBy: 'editAgreements',
    run: async (order) => {
      const { openOrderConsents } = await import('./openOrderConsents.tsx');
      await openOrderConsents(order);
    },
  },
]);
