import { fetchOperationConfirmation } from '../../api/documents.ts';
import type { HistoryModel } from '../../models/history.ts';
import { ActionList } from '../actions/actionList.ts';
import { openWrittenDocument } from '../actions/writtenDocument.ts';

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
    run: ({ decreeId }) => openWrittenDocument(fetchOperationConfirmation(decreeId!)),
  },
]);
