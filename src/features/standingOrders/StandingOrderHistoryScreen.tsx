/*
 * Lists the payments made for one standing order, page by page, and opens the details of the one
 * pressed. The order's id selects the list that the PagedListBloc loads, PagedListBody draws it,
 * and each item becomes a row of the same kind as in the general account history.
 */
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { StandingOrderHistoryItem } from '../../models/standingOrders.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { HistoryOperationRow } from '../history/HistoryOperationRow.tsx';
import { StandingOrderHistoryDetailsScreen } from './StandingOrderHistoryDetailsScreen.tsx';

/** What the bank has paid for a standing order. */
export function StandingOrderHistoryScreen({ orderStandingId }: { orderStandingId: number }) {
  const history = useOwnBloc(() => new PagedListBloc(lists.standingOrderHistory(orderStandingId)));
  return (
    <ScreenFrame title={translate('view_payment_standing_history_list_app_bar_label')}>
      <PagedListBody
        bloc={history}
        noContent={{
          header: translate('view_payment_standing_history_list_no_content_label'),
          body: translate('view_payment_standing_history_list_no_content_body'),
        }}
      >
        {(item) => <StandingOrderHistoryRow item={item} />}
      </PagedListBody>
    </ScreenFrame>
  );
}

/**
 * Adapts a standing order payment to the operation shape that HistoryOperationRow expects:
 * beneficiary goes in as senderReceiver and operationDate as currencyDate. Balance and transfer
 * type are passed as null.
 */
function StandingOrderHistoryRow({ item }: { item: StandingOrderHistoryItem }) {
  const { amount, currency, title, beneficiary, operationDate } = item;
  // The whole item is handed to the details screen, so that screen needs no id and no request of
  // its own to draw it.
  return (
    <HistoryOperationRow
      operation={{
        amount,
        currency,
        title,
        senderReceiver: beneficiary,
        currencyDate: operationDate,
        balance: null,
        transferType: null,
      }}
      showsDate
      onPress={() => void pushScreen(<StandingOrderHistoryDetailsScreen item={item} />)}
    />
  );
}
