import { lists } from '../../core/lists/lists.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { LatestOperationsSection } from '../products/LatestOperationsSection.tsx';
import { LoanOperationRow } from './LoanOperationRow.tsx';

/** What was paid lately, and the way to all of it. */
export function LoanCurrentHistorySection({ accountId }: { accountId: number }) {
  return (
    <LatestOperationsSection
      title="view_loan_label_current_transactions"
      list={() => lists.latestLoanHistory(accountId)}
      emptyTitle="view_loan_no_last_repayments_title"
      emptyText="view_loan_no_last_repayments_body"
      onShowMore={() => void showMore(accountId)}
    >
      {(operation) => <LoanOperationRow operation={operation} />}
    </LatestOperationsSection>
  );
}

async function showMore(accountId: number): Promise<void> {
  const { LoanHistoryListScreen } = await import('./LoanHistoryListScreen.tsx');
  void pushScreen(<LoanHistoryListScreen accountId={accountId} />);
}
