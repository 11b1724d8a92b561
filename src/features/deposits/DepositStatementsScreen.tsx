import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { Deposit } from '../../models/deposits.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { StatementRow } from '../accounts/StatementRow.tsx';
import { ListSortBar } from '../lists/ListSortBar.tsx';
import { DepositStatementDetailsScreen } from './DepositStatementDetailsScreen.tsx';

/** What the bank writes about a deposit every month. */
export function DepositStatementsScreen({ deposit }: { deposit: Deposit }) {
  const statements = useOwnBloc(() => new PagedListBloc(lists.depositStatements(deposit.depositId!)));
  return (
    <ScreenFrame title={translate('view_deposit_statements_list_app_bar_label')}>
      <ListSortBar list={statements} field="startDate" />
      <PagedListBody bloc={statements} rowHeight={70}>
        {(statement) => (
          <StatementRow
            statement={statement}
            onPress={() =>
              void pushScreen(<DepositStatementDetailsScreen statement={statement} deposit={deposit} />)
            }
          />
        )}
      </PagedListBody>
    </ScreenFrame>
  );
}
