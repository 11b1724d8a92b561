import { exportDepositStatement, fetchDepositConfirmation } from '../../api/documents.ts';
import { openScreen } from '../../core/navigation/openScreen.ts';
import type { StatementModel } from '../../models/accounts.ts';
import type { Deposit } from '../../models/deposits.ts';
import { ActionList } from '../actions/actionList.ts';
import { openWrittenDocument } from '../actions/writtenDocument.ts';

export const depositActions = new ActionList<Deposit>(
  'DEPOSIT',
  [
    {
      key: 'depositConfirm',
      group: 'Lokata',
      title: 'Potwierdzenie',
      icon: 'file-check',
      allowedBy: 'download',
      showsProgress: true,
      run: ({ depositId }, left) => openWrittenDocument(fetchDepositConfirmation(depositId!), left),
    },
    {
      key: 'depositStatement',
      group: 'Lokata',
      title: 'Wyciągi',
      icon: 'file-text',
      right: 'depositStatements',
      allowedBy: 'statement',
      run: (deposit) =>
        openScreen(import('./DepositStatementsScreen.tsx'), 'DepositStatementsScreen', { deposit }),
    },
  ],
  () => ['depositConfirm', 'depositStatement'],
);

export const depositStatementActions = new ActionList<StatementModel>('DEPOSIT_STATEMENT', [
  {
    key: 'depositStatementDownload',
    group: 'Wyciąg',
    title: 'Potwierdzenie',
    icon: 'file-check',
    allowedBy: 'download',
    showsProgress: true,
    run: ({ statementId, depositId }, left) =>
      openWrittenDocument(exportDepositStatement(statementId!, depositId!), left),
  },
]);
