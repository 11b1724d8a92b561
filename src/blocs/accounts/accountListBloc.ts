import { lists } from '../../core/lists/lists';
import { PagedListBloc } from '../../core/lists/pagedListBloc';
import { PageStateLoading } from '../../core/lists/pageState';
import type { AccountModel } from '../../models/accounts';
import { accountBloc } from './accountBloc';

/** The accounts that `AccountBloc` holds, with what they come to in each currency. */
export class AccountListBloc extends PagedListBloc<AccountModel> {
  constructor() {
    super(lists.accountSums());
    this.owns(
      accountBloc().fetched.subscribe(() => {
        // A load that is under way waits for these accounts anyway.
        if (!(this.currentState instanceof PageStateLoading)) void this.reload();
      }),
    );
  }

  override async loadNextPage(): Promise<void> {
    accountBloc().fetchIfFailed();
    await super.loadNextPage();
  }

  protected override prepare(): Promise<readonly AccountModel[]> {
    return accountBloc().requireAccounts();
  }
}
