/*
 * Defines what can be done with a standing order and with a payment made by it. The actions bars
 * of the two details screens read these lists.
 */
import { fetchStandingOrderConfirmation } from '../../api/documents.ts';
import { openScreen } from '../../core/navigation/openScreen.ts';
import type { StandingOrder, StandingOrderHistoryItem } from '../../models/standingOrders.ts';
import { ActionList } from '../actions/actionList.ts';
import { openWrittenDocument } from '../actions/writtenDocument.ts';

const group = 'Zlecenie stałe';

export const standingOrderActions = new ActionList<StandingOrder>('PAYMENT_STANDING', [
  {
    key: 'paymentStandingHistory',
    group,
    title: 'Historia',
    icon: 'history',
    allowedBy: 'history',
    // The import runs only on a press. The history screen leads back to this module through its
    // details screen, so a static import would close a circle. The order must already have its id
    // here.
    run: ({ orderStandingId }) =>
      openScreen(import('./StandingOrderHistoryScreen.tsx'), 'StandingOrderHistoryScreen', {
        orderStandingId: orderStandingId!,
      }),
  },
]);

export const standingOrderHistoryActions = new ActionList<StandingOrderHistoryItem>(
  'PAYMENT_STANDING_HISTORY',
  [
    {
      key: 'paymentStandingHistoryDownload',
      group,
      title: 'Potwierdzenie',
      icon: 'file-check',
      allowedBy: 'download',
      showsProgress: true,
      // The request starts at once, and its pending result is handed over together with left.
      run: ({ orderStatusHistoryId }, left) =>
        openWrittenDocument(fetchStandingOrderConfirmation(orderStatusHistoryId!), left),
    },
  ],
);
