import { fetchOperationConfirmation } from '../../api/documents.ts';
import { fetchExtendedOrder } from '../../api/orders.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import type { HistoryModel } from '../../models/history.ts';
import { ActionList } from '../actions/actionList.ts';
import { openWrittenDocument } from '../actions/writtenDocument.ts';
import { openTransfer, repeatOrder } from '../transfers/transferKinds.tsx';

export const historyActions = new ActionList<HistoryModel>('HISTORY', [
  {
    key: 'historyConfirm',
    group: 'Operacja',
    title: 'Potwierdzenie',
    icon: 'file-check',
    allowedBy: 'download',
    showsProgress: true,
    failureMessage:
      'Nie udało się pobrać i wyświetlić potwierdzenia operacji. Jeżeli problem będzie się powtarzał, skontaktuj się z obsługą banku.',
    run: ({ decreeId }, left) => openWrittenDocument(fetchOperationConfirmation(decreeId!), left),
  },
  {
    key: 'historyNewPayment',
    group: 'Operacja',
    title: 'Powtórz',
    icon: 'arrows-right-left',
    allowedBy: 'copy',
    showsProgress: true,
    failureMessage:
      'Nie udało się powtórzyć tej operacji. Jeżeli problem będzie się powtarzał, skontaktuj się z obsługą banku.',
    run: async ({ orderId }, left) => {
      const { data } = await send(fetchExtendedOrder(orderId!));
      if (!data) throw new AnswerError('The answer holds no order.');
      if (!left?.aborted) await repeatOrder(data);
    },
  },
  {
    key: 'historyReturnPayment',
    group: 'Operacja',
    title: 'Zwróć na konto',
    icon: 'cash-move-back',
    allowedBy: 'newTransfer',
    run: (operation) => openTransfer('domestic', operation),
  },
]);
