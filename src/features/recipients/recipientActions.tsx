import { orderTypes } from '../../models/orders.ts';
import type { Recipient } from '../../models/recipients.ts';
import { ActionList } from '../actions/actionList.ts';
import { repeatOrder } from '../transfers/transferKinds.tsx';

const group = 'Odbiorca';

export const recipientActions = new ActionList<Recipient>('RECIPIENT', [
  {
    key: 'recipientNewPayment',
    group,
    title: 'Wykonaj przelew',
    icon: 'user-share',
    allowedBy: 'use',
    run: (recipient) => repeatOrder(recipient),
  },
  {
    key: 'recipientDelete',
    group,
    title: 'Usuń odbiorcę',
    icon: 'circle-x',
    allowedBy: 'delete',
    isAvailable: ({ orderType }) => orderType !== orderTypes.foreign,
    revokes: true,
    showsProgress: true,
    run: async (recipient) => {
      const { deleteRecipient } = await import('./recipientBase.tsx');
      await deleteRecipient(recipient);
    },
  },
]);
