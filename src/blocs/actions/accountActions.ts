/*
 * Declares what the customer can do with an account, a statement and an operation of his history,
 * as three lists of plain data. An entry names the right of the customer and the permission of the
 * item that it needs, and its `ActionList` checks them when `availableFor` is called. An action
 * stays hidden until `handle` has told what it does; here that happens for the two downloads, so
 * the other keys depend on a feature that registers them. The order of the entries is the order in
 * which they are offered.
 */
import { appContext } from '../../core/appContext.ts';
import type { AccountModel, StatementModel } from '../../models/accounts.ts';
import type { HistoryModel } from '../../models/history.ts';
import { ActionList, type ProductAction } from './actionList.ts';
import { openAccountStatement, openOperationConfirmation } from './downloads.ts';

/** The kinds of transfers need the right to create them, and an account that can send them. */
const transfer = {
  group: 'Przelewy',
  creates: true,
  allowedBy: 'create',
} as const satisfies Partial<ProductAction>;

/**
 * For `accountPaymentOwn` the account's `mobileActions` must include `create`, then the customer
 * needs the right `ordersSelf`, and then the same right at the level `create`.
 * `accountPaymentRecipient` leaves out `creates`, so plain access to `templates` is enough there.
 * The default shortcuts are a function, so the kind of build is looked up when they are asked for
 * and not while this module loads.
 */
export const accountActions = new ActionList<AccountModel>(
  'ACCOUNT',
  [
    {
      ...transfer,
      key: 'accountPaymentInternal',
      title: 'Krajowy',
      icon: 'cash-move',
      right: 'ordersNormal',
    },
    {
      key: 'accountBlik',
      group: 'Kod',
      title: 'BLIK',
      icon: 'device-mobile-check',
      image: 'resources/images/logo_blik_no_background.png',
    },
    {
      key: 'accountHistory',
      group: 'Rachunek',
      title: 'Historia',
      icon: 'history',
      right: 'accountsHistory',
      allowedBy: 'history',
    },
    {
      key: 'accountPaymentRecipient',
      group: 'Przelewy',
      title: 'Do odbiorcy',
      icon: 'user-share',
      right: 'templates',
      allowedBy: 'create',
    },
    {
      key: 'accountPaymentMobile',
      group: 'Przelewy',
      title: 'Doładowanie telefonu',
      icon: 'device-mobile-plus',
      right: 'mobileRecharge',
      creates: true,
    },
    { ...transfer, key: 'accountPaymentOwn', title: 'Własny', icon: 'replace', right: 'ordersSelf' },
    { ...transfer, key: 'accountPaymentUs', title: 'Podatkowy', icon: 'receipt-tax', right: 'ordersUs' },
    {
      ...transfer,
      key: 'accountPaymentExternal',
      title: 'Zagraniczny',
      icon: 'world-share',
      right: 'ordersExternal',
    },
    {
      key: 'accountStatements',
      group: 'Rachunek',
      title: 'Wyciągi',
      icon: 'file-text',
      right: 'accountStatements',
      allowedBy: 'statement',
    },
    {
      key: 'accountPaymentStandings',
      group: 'Przelewy',
      title: 'Lista zleceń stałych',
      icon: 'calendar-repeat',
      right: 'ordersStanding',
    },
  ],
  () => [
    'accountPaymentInternal',
    'accountHistory',
    appContext().isDedicatedBankStoreBuild ? 'accountBlik' : 'accountPaymentRecipient',
  ],
);

/**
 * No `right` is set, so the item's own `download` decides once there is a handler.
 */
export const accountStatementActions = new ActionList<StatementModel>('ACCOUNT_STATEMENT', [
  {
    key: 'accountStatementDownload',
    group: 'Wyciąg',
    title: 'Potwierdzenie',
    icon: 'file-text',
    allowedBy: 'download',
    showsProgress: true,
  },
]);

/**
 * The permission is read from each operation, so one may offer `Powtórz` while its neighbour does
 * not.
 */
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
  },
  {
    key: 'historyReturnPayment',
    group: 'Operacja',
    title: 'Zwróć na konto',
    icon: 'cash-move-back',
    allowedBy: 'newTransfer',
  },
]);

// Runs as the module loads. `handle` throws for a key that its list does not have, so both must be
// renamed together.
accountStatementActions.handle('accountStatementDownload', openAccountStatement);
historyActions.handle('historyConfirm', openOperationConfirmation);
