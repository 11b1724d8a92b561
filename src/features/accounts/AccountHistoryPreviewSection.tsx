import { lists } from '../../core/lists/lists.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { HistoryOperationDetailsScreen } from '../history/HistoryOperationDetailsScreen.tsx';
import { HistoryOperationRow } from '../history/HistoryOperationRow.tsx';
import { HistoryScreen } from '../history/HistoryScreen.tsx';
import { LatestOperationsSection } from '../products/LatestOperationsSection.tsx';

/** The latest operations of an account, and the way to all of them. */
export function AccountHistoryPreviewSection({ accountId }: { accountId: number }) {
  return (
    <LatestOperationsSection
      title="view_history_label_current_transactions"
      list={() => lists.latestHistory(accountId)}
      emptyTitle="view_account_history_no_content_label"
      emptyText="view_account_history_no_content_body"
      onShowMore={() => void pushScreen(<HistoryScreen accountId={accountId} />)}
    >
      {(operation) => (
        <HistoryOperationRow
          operation={operation}
          showsDate
          onPress={() => void pushScreen(<HistoryOperationDetailsScreen operation={operation} />)}
        />
      )}
    </LatestOperationsSection>
  );
}
