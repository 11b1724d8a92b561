import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { StatementModel } from '../../models/accounts.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { ListSortBar } from '../lists/ListSortBar.tsx';
import { accountBloc } from './accountBloc.ts';
import { StatementDetailsScreen } from './StatementDetailsScreen.tsx';
import { StatementRow } from './StatementRow.tsx';

/** What the bank writes about an account every day or month. */
export function AccountStatementsScreen({ accountId }: { accountId: number }) {
  const statements = useOwnBloc(() => new PagedListBloc(lists.accountStatements(accountId)));
  return (
    <ScreenFrame title={translate('view_account_statements_list_app_bar_label')}>
      <ListSortBar list={statements} field="startDate" />
      <PagedListBody bloc={statements} rowHeight={70}>
        {(statement) => (
          <StatementRow statement={statement} onPress={() => void openStatement(statement, accountId)} />
        )}
      </PagedListBody>
    </ScreenFrame>
  );
}

async function openStatement(statement: StatementModel, accountId: number): Promise<void> {
  const account = await accountBloc().waitForAccountById(accountId);
  void pushScreen(<StatementDetailsScreen statement={statement} account={account} />);
}
