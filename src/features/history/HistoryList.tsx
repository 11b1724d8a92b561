import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { HistoryFilterHeader } from './HistoryFilterHeader.tsx';
import { HistoryOperationDetailsScreen } from './HistoryOperationDetailsScreen.tsx';
import { HistoryListBloc } from './historyListBloc.ts';
import { OperationsByDay } from './OperationsByDay.tsx';
import css from './HistoryList.module.css';

/** The operations of one account at a time, day by day. Without `accountId` it opens with the first one. */
export function HistoryList({ accountId }: { accountId?: number }) {
  const history = useOwnBloc(() => new HistoryListBloc());
  return (
    <div className={css.list}>
      <HistoryFilterHeader history={history} accountId={accountId} />
      <OperationsByDay
        bloc={history}
        details={(operation) => <HistoryOperationDetailsScreen operation={operation} />}
      />
    </div>
  );
}
