import { pushScreen } from '../../core/navigation/navigation.ts';
import { AclFlag, hasBits } from '../../core/rights/rights.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { HistoryOperationDetailsScreen } from '../history/HistoryOperationDetailsScreen.tsx';
import { HistoryOperationRow } from '../history/HistoryOperationRow.tsx';
import { HistoryScreen } from '../history/HistoryScreen.tsx';
import { LatestOperationsSection } from '../products/LatestOperationsSection.tsx';
import { accountPreview } from './accountPreview.tsx';

/** The latest operations of an account, and the way to all of them. */
export function AccountHistoryPreviewSection({ account: { accountId, rights } }: { account: AccountModel }) {
  // Without the right to them the screen would open with those of another account.
  const canShowMore = hasBits(rights, AclFlag.history);
  return (
    <LatestOperationsSection
      title="view_history_label_current_transactions"
      bloc={() => accountPreview.history.take(accountId!)}
      emptyTitle="view_account_history_no_content_label"
      emptyText="view_account_history_no_content_body"
      onShowMore={canShowMore ? () => void pushScreen(<HistoryScreen accountId={accountId!} />) : null}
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
