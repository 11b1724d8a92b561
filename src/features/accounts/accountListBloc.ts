import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { type LoadedList, PageStateLoading } from '../../core/lists/pageState.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { accountBloc } from './accountBloc.ts';

/** The accounts that `AccountBloc` holds, with what they come to in each currency. */
export class AccountListBloc extends PagedListBloc<AccountModel> {
  constructor() {
    super(lists.accountSums());
    this.owns(
      accountBloc().answers.subscribe(() => {
        // A load that is under way waits for these accounts anyway.
        if (!(this.currentState instanceof PageStateLoading)) void this.reload();
      }),
    );
  }

  protected override async prepare(list: LoadedList<AccountModel>): Promise<LoadedList<AccountModel>> {
    return { ...list, items: await accountBloc().latest() };
  }
}
