import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { DailyBalanceRow } from '../../ui/amounts/DailyBalanceRow.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { HistoryFilterHeader } from './HistoryFilterHeader.tsx';
import css from './HistoryList.module.css';
import { HistoryOperationDetailsScreen } from './HistoryOperationDetailsScreen.tsx';
import { HistoryOperationRow } from './HistoryOperationRow.tsx';
import { HistoryListBloc } from './historyListBloc.ts';

/** The operations of one account at a time, day by day. Without `accountId` it opens with the first one. */
export function HistoryList({ accountId }: { accountId?: number }) {
  const history = useOwnBloc(() => new HistoryListBloc());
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
