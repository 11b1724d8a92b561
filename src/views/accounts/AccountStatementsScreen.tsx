/*
 * Lists the statements of one account, with a bar for sorting above. The bar and the list share
 * one bloc, so the bar acts on the very list that is drawn below it. A press first gets the
 * account and only then opens the details, which take both the statement and the account.
 */
import { accountBloc } from '../../blocs/accounts/accountBloc';
import { useOwnBloc } from '../../core/bloc/hooks';
import { lists } from '../../core/lists/lists';
import { PagedListBloc } from '../../core/lists/pagedListBloc';
import { pushScreen } from '../../core/navigation/navigation';
import { translate } from '../../core/translate';
import type { StatementModel } from '../../models/accounts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame';
import { PagedListBody } from '../../ui/lists/PagedListBody';
import { ListSortBar } from '../lists/ListSortBar';
import { StatementDetailsScreen } from './StatementDetailsScreen';
import { StatementRow } from './StatementRow';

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
  // Awaited before the push, since the details screen takes the account itself and not its id. The
  // press handler does not wait, so nothing is opened until the account is there.
  const account = await accountBloc().waitForAccountById(accountId);
  void pushScreen(<StatementDetailsScreen statement={statement} account={account} />);
}
