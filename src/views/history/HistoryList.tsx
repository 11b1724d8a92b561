/*
 * Draws the operation history grouped by day, with the filters above. One list bloc is made here
 * and shared: the header filters it, the body shows it, and each day's header asks it for the sum
 * of that day. The account id goes to the filter header alone, as the bloc is made without it.
 */
import { HistoryListBloc } from '../../blocs/history/historyListBloc';
import { useOwnBloc } from '../../core/bloc/hooks';
import { pushScreen } from '../../core/navigation/navigation';
import { DailyBalanceRow } from '../../ui/amounts/DailyBalanceRow';
import { PagedListBody } from '../../ui/lists/PagedListBody';
import { HistoryFilterHeader } from './HistoryFilterHeader';
import css from './HistoryList.module.css';
import { HistoryOperationDetailsScreen } from './HistoryOperationDetailsScreen';
import { HistoryOperationRow } from './HistoryOperationRow';

/** The operations of one account at a time, day by day. Without `accountId` it opens with the first one. */
export function HistoryList({ accountId }: { accountId?: number }) {
  const history = useOwnBloc(() => new HistoryListBloc());
  // A day's header takes its date and currency from an operation, which fits as long as the list
  // shows one account at a time.
  return (
    <div className={css.list}>
      <HistoryFilterHeader history={history} accountId={accountId} />
      <PagedListBody
        bloc={history}
        groupOf={({ documentDate }) => documentDate}
        groupHeader={({ documentDate, currency }) => (
          <DailyBalanceRow day={documentDate} currency={currency} balance={history.daySum(documentDate)} />
        )}
        rowHeight={130}
      >
        {(operation) => (
          <HistoryOperationRow
            operation={operation}
            onPress={() => void pushScreen(<HistoryOperationDetailsScreen operation={operation} />)}
          />
        )}
      </PagedListBody>
    </div>
  );
}
