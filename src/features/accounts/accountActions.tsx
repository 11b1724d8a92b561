import { exportAccountStatement } from '../../api/documents.ts';
import { appContext } from '../../core/appContext.ts';
import { openScreen } from '../../core/navigation/openScreen.ts';
import { AclFlag, hasBits } from '../../core/rights/rights.ts';
import type { AccountModel, StatementModel } from '../../models/accounts.ts';
import { ActionList, type ProductAction } from '../actions/actionList.ts';
import { openWrittenDocument } from '../actions/writtenDocument.ts';
import { blikAction } from '../blik/blikAction.tsx';
import { openPaymentForm } from '../payments/openPaymentForm.tsx';
import { type TransferKind, transferKinds } from '../transfers/transferKinds.tsx';

/** A kind of transfer needs the right to create it, and an account that can send it. */
const transfer = (key: string, kind: TransferKind): ProductAction<AccountModel> => ({
  key,
  group: 'Przelewy',
  title: kind.title,
  icon: kind.look.icon,
  right: kind.right,
  creates: true,
  allowedBy: 'create',
  isAvailable: () => kind.accounts.showSendersAccounts(),
  run: ({ accountId }) => openPaymentForm(kind, accountId),
});

export const accountActions = new ActionList<AccountModel>(
  'ACCOUNT',
  [
    transfer('accountPaymentInternal', transferKinds.domestic),
    blikAction('accountBlik', ({ enabled }) => enabled === true),
    {
      key: 'accountHistory',
      group: 'Rachunek',
      title: 'Historia',
      icon: 'history',
      right: 'accountsHistory',
      allowedBy: 'history',
      isAvailable: ({ rights }) => hasBits(rights, AclFlag.history),
      run: ({ accountId }) =>
        openScreen(import('../history/HistoryScreen.tsx'), 'HistoryScreen', { accountId: accountId! }),
    },
    {
      key: 'accountPaymentRecipient',
      group: 'Przelewy',
      title: 'Do odbiorcy',
      icon: 'user-share',
      right: 'templates',
      allowedBy: 'create',
      run: ({ accountId }) =>
        openScreen(import('../recipients/PaymentRecipientScreen.tsx'), 'PaymentRecipientScreen', {
          accountId,
        }),
    },
    // The bank does not tell with an account whether it can top up a phone.
    { ...transfer('accountPaymentMobile', transferKinds.phone), allowedBy: undefined },
    transfer('accountPaymentOwn', transferKinds.own),
    transfer('accountPaymentUs', transferKinds.tax),
    transfer('accountPaymentExternal', transferKinds.foreign),
    {
      key: 'accountStatements',
      group: 'Rachunek',
      title: 'Wyciągi',
      icon: 'file-text',
      right: 'accountStatements',
      allowedBy: 'statement',
      run: ({ accountId }) =>
        openScreen(import('./AccountStatementsScreen.tsx'), 'AccountStatementsScreen', {
          accountId: accountId!,
        }),
    },
    {
      key: 'accountPaymentStandings',
      group: 'Przelewy',
      title: 'Lista zleceń stałych',
      icon: 'calendar-repeat',
      right: 'ordersStanding',
      run: () => openScreen(import('../standingOrders/StandingOrdersScreen.tsx'), 'StandingOrdersScreen'),
    },
  ],
  () => [
    'accountPaymentInternal',
    'accountHistory',
    appContext().isDedicatedBankStoreBuild ? 'accountBlik' : 'accountPaymentRecipient',
  ],
);

export const accountStatementActions = new ActionList<StatementModel>('ACCOUNT_STATEMENT', [
  {
    key: 'accountStatementDownload',
    group: 'Wyciąg',
    title: 'Potwierdzenie',
    icon: 'file-text',
    allowedBy: 'download',
    showsProgress: true,
    run: ({ statementId, accountId }, left) =>
      openWrittenDocument(exportAccountStatement(statementId!, accountId!), left),
  },
]);
