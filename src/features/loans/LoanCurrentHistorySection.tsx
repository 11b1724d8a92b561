import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { openScreen } from '../../core/navigation/openScreen.ts';
import { LatestOperationsSection } from '../products/LatestOperationsSection.tsx';
import { LoanOperationRow } from './LoanOperationRow.tsx';

/** What was paid lately, and the way to all of it. */
export function LoanCurrentHistorySection({ accountId }: { accountId: number }) {
  return (
    <LatestOperationsSection
      title="view_loan_label_current_transactions"
      bloc={() => new PagedListBloc(lists.latestLoanHistory(accountId))}
      emptyTitle="view_loan_no_last_repayments_title"
      emptyText="view_loan_no_last_repayments_body"
      onShowMore={() =>
        void openScreen(import('./LoanHistoryListScreen.tsx'), 'LoanHistoryListScreen', { accountId })
      }
    >
      {(operation) => <LoanOperationRow operation={operation} />}
    </LatestOperationsSection>
  );
}
