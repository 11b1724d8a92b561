import { fetchAccounts } from '../../api/accounts.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { FetchingBloc } from '../../core/bloc/fetchingBloc.ts';
import { FailedState } from '../../core/bloc/loadState.ts';
import { sendForList } from '../../core/lists/listAnswer.ts';
import { readableRows } from '../../core/lists/rows.ts';
import { watchResources } from '../../core/session/rewsService.ts';
import { AccountModel } from '../../models/accounts.ts';

/** The customer's accounts, for all features. Loaded for each profile, and when the bank announces a change. */
export class AccountBloc extends FetchingBloc<readonly AccountModel[]> {
  static readonly registeredName = 'blocs_accounts.AccountBloc';

  constructor() {
    super([], { subject: 'accounts', pauses: [4000, 8000] });
    this.owns(watchResources(['accounts'], () => this.loadChanged()));
  }

  /** Waits for a load that runs. After a failure these are the accounts known before. */
  get accounts(): Promise<readonly AccountModel[]> {
    if (!this.currentState) void this.load();
    return this.latest();
  }

  /** Like `accounts`, but fails when there are none because the bank did not tell them. */
  async requireAccounts(): Promise<readonly AccountModel[]> {
    const accounts = await this.accounts;
    const state = this.currentState;
    if (accounts.length === 0 && state instanceof FailedState) throw new Error(state.message);
    return accounts;
  }

  findById(accountId: number | null): AccountModel | null {
    return this.find((account) => accountId !== null && account.accountId === accountId);
  }

  findByNrb(nrb: string | null): AccountModel | null {
    return this.find((account) => nrb !== null && account.nrb === nrb);
  }

  async waitForAccountById(accountId: number | null): Promise<AccountModel | null> {
    await this.accounts;
    return this.findById(accountId);
  }

  async waitForAccountByNrb(nrb: string | null): Promise<AccountModel | null> {
    await this.accounts;
    return this.findByNrb(nrb);
  }

  /** The customer's own name of the account, found by either; empty when it is none of his. */
  accountName({ accountId, nrb }: { accountId?: number | null; nrb?: string | null }): string {
    const account = this.findById(accountId ?? null) ?? this.findByNrb(nrb ?? null);
    return account?.friendlyName ?? '';
  }

  /** Fails where the old balances stay in sight. */
  private async loadChanged(): Promise<void> {
    await this.load();
    if (this.currentState instanceof FailedState) throw new Error(this.currentState.message);
  }

  private find(fits: (account: AccountModel) => boolean): AccountModel | null {
    return this.current.find(fits) ?? null;
  }

  protected async fetch(isRetry: boolean): Promise<readonly AccountModel[]> {
    const rows = { items: 'accounts', record: AccountModel };
    const answer = await sendForList(fetchAccounts().setCacheEnabled(false).setQuiet(isRetry), rows);
    return readableRows(answer?.rows ?? []);
  }
}

export const accountBloc = (): AccountBloc => blocProvider.get(AccountBloc);
