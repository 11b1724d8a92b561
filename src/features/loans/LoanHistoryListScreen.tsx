import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { translate } from '../../core/translate.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { ListSortBar } from '../lists/ListSortBar.tsx';
import { LoanOperationRow } from './LoanOperationRow.tsx';

/** All that was paid back. */
export function LoanHistoryListScreen({ accountId }: { accountId: number }) {
  const repayments = useOwnBloc(() => new PagedListBloc(lists.loanHistory(accountId)));
  return (
    <ScreenFrame title={translate('view_loan_history_list_screen_app_bar_label')}>
      <ListSortBar list={repayments} field="documentDate" />
      <PagedListBody bloc={repayments} rowHeight={105}>
        {(operation) => <LoanOperationRow operation={operation} />}
      </PagedListBody>
    </ScreenFrame>
  );
}
