import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { DailyBalanceRow } from '../../ui/amounts/DailyBalanceRow.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { HistoryFilterHeader } from './HistoryFilterHeader.tsx';
import { HistoryOperationDetailsScreen } from './HistoryOperationDetailsScreen.tsx';
import { HistoryOperationRow } from './HistoryOperationRow.tsx';
import { HistoryListBloc } from './historyListBloc.ts';
import { OperationRowsPlaceholder } from './OperationRowsPlaceholder.tsx';
import css from './HistoryList.module.css';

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
        placeholder={<PagePlaceholder />}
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

/** A page that is on its way, with the header of its first day. */
function PagePlaceholder() {
  return (
    <>
      <div className={css.day} />
      <div className={css.rows}>
        <OperationRowsPlaceholder rows={10} />
      </div>
    </>
  );
}
