import { exportAccountStatement } from '../../api/documents.ts';
import { appContext } from '../../core/appContext.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { AclFlag, hasBits } from '../../core/rights/rights.ts';
import type { AccountModel, StatementModel } from '../../models/accounts.ts';
import { ActionList, type ProductAction } from '../actions/actionList.ts';
import { openWrittenDocument } from '../actions/writtenDocument.ts';
import { blikAction } from '../blik/blikAction.tsx';
import {
  domesticAccounts,
  foreignAccounts,
  mobileAccounts,
  ownAccounts,
  taxAccounts,
} from '../payments/paymentAccounts.ts';
import { transferForms } from '../transfers/transferForms.tsx';

/** The kinds of transfers need the right to create them, and an account that can send them. */
const transfer = {
  group: 'Przelewy',
  creates: true,
  allowedBy: 'create',
} as const satisfies Partial<ProductAction>;

export const accountActions = new ActionList<AccountModel>(
  'ACCOUNT',
  [
    {
      ...transfer,
      key: 'accountPaymentInternal',
      title: 'Krajowy',
      icon: 'cash-move',
      right: 'ordersNormal',
      isAvailable: () => domesticAccounts.showSendersAccounts(),
      run: ({ accountId }) => transferForms.domestic(accountId),
    },
    blikAction('accountBlik', ({ enabled }) => enabled === true),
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
      key: 'accountPaymentRecipient',
      group: 'Przelewy',
      title: 'Do odbiorcy',
      icon: 'user-share',
      right: 'templates',
      allowedBy: 'create',
      run: async ({ accountId }) => {
        const { PaymentRecipientScreen } = await import('../recipients/PaymentRecipientScreen.tsx');
        void pushScreen(<PaymentRecipientScreen accountId={accountId} />);
      },
    },
    {
      key: 'accountPaymentMobile',
      group: 'Przelewy',
      title: 'Doładowanie telefonu',
      icon: 'device-mobile-plus',
      right: 'mobileRecharge',
      creates: true,
      isAvailable: () => mobileAccounts.showSendersAccounts(),
      run: ({ accountId }) => transferForms.mobile(accountId),
    },
    {
      ...transfer,
      key: 'accountPaymentOwn',
      title: 'Własny',
      icon: 'replace',
      right: 'ordersSelf',
      isAvailable: () => ownAccounts.showSendersAccounts(),
      run: ({ accountId }) => transferForms.own(accountId),
    },
    {
      ...transfer,
      key: 'accountPaymentUs',
      title: 'Podatkowy',
      icon: 'receipt-tax',
      right: 'ordersUs',
      isAvailable: () => taxAccounts.showSendersAccounts(),
      run: ({ accountId }) => transferForms.tax(accountId),
    },
    {
      ...transfer,
      key: 'accountPaymentExternal',
      title: 'Zagraniczny',
      icon: 'world-share',
      right: 'ordersExternal',
      isAvailable: () => foreignAccounts.showSendersAccounts(),
      run: ({ accountId }) => transferForms.foreign(accountId),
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
    {
      key: 'accountPaymentStandings',
      group: 'Przelewy',
      title: 'Lista zleceń stałych',
      icon: 'calendar-repeat',
      right: 'ordersStanding',
      run: async () => {
        const { StandingOrdersScreen } = await import('../standingOrders/StandingOrdersScreen.tsx');
        void pushScreen(<StandingOrdersScreen />);
      },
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
