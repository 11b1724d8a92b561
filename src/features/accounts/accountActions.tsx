import { exportAccountStatement } from '../../api/documents.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { AclFlag, hasBits } from '../../core/rights/rights.ts';
import type { AccountModel, StatementModel } from '../../models/accounts.ts';
import { ActionList } from '../actions/actionList.ts';
import { openWrittenDocument } from '../actions/writtenDocument.ts';

export const accountActions = new ActionList<AccountModel>(
  'ACCOUNT',
  [
    {
      key: 'accountHistory',
      group: 'Rachunek',
      title: 'Historia',
      icon: 'history',
      right: 'accountsHistory',
      allowedBy: 'history',
      isAvailable: ({ rights }) => hasBits(rights, AclFlag.history),
      run: async ({ accountId }) => {
        const { HistoryScreen } = await import('../history/HistoryScreen.tsx');
        void pushScreen(<HistoryScreen accountId={accountId!} />);
      },
    },
    {
      key: 'accountStatements',
      group: 'Rachunek',
      title: 'Wyciągi',
      icon: 'file-text',
      right: 'accountStatements',
      allowedBy: 'statement',
      run: async ({ accountId }) => {
        const { AccountStatementsScreen } = await import('./AccountStatementsScreen.tsx');
        void pushScreen(<AccountStatementsScreen accountId={accountId!} />);
      },
    },
  ],
  () => ['accountPaymentInternal', 'accountHistory', 'accountPaymentRecipient'],
);

export const accountStatementActions = new ActionList<StatementModel>('ACCOUNT_STATEMENT', [
  {
    key: 'accountStatementDownload',
    group: 'Wyciąg',
    title: 'Potwierdzenie',
    icon: 'file-text',
    allowedBy: 'download',
    showsProgress: true,
    run: ({ statementId, accountId }) =>
      openWrittenDocument(exportAccountStatement(statementId!, accountId!)),
  },
]);
