import { filter, firstValueFrom, map, type Observable } from 'rxjs';
import { fetchAccounts } from '../../api/accounts.ts';
import { BlocState } from '../../core/bloc/blocBase.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { LoadingBloc } from '../../core/bloc/loadingBloc.ts';
import { sendForList } from '../../core/lists/listAnswer.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { watchResources } from '../../core/session/rewsService.ts';
import { withRetries } from '../../core/timing.ts';
import { AccountModel } from '../../models/accounts.ts';

export abstract class AccountsState extends BlocState {}
export class AccountsLoadingState extends AccountsState {}

export class AccountsLoadedState extends AccountsState {
  constructor(readonly accounts: readonly AccountModel[]) {
    super();
  }
}

export class AccountsFailedState extends AccountsState {
  constructor(readonly message: string) {
    super();
  }
}

const pauses = [4000, 8000];

/** The customer's accounts, for all features. Loaded for each profile, and when the bank announces a change. */
export class AccountBloc extends LoadingBloc<AccountsState> {
  static readonly registeredName = 'blocs_accounts.AccountBloc';
  private held: readonly AccountModel[] = [];
  private failures = 0;

  constructor() {
    super();
    this.owns(watchResources(['accounts'], () => this.fetch()));
  }

  /** What is known now. */
  get current(): readonly AccountModel[] {
    return this.held;
  }

  /** Waits for a fetch that runs. After a failure these are the accounts known before. */
  get accounts(): Promise<readonly AccountModel[]> {
    if (!this.currentState) void this.fetch();
    const settled = this.stateStream.pipe(
      filter((state) => !(state instanceof AccountsLoadingState)),
      map(() => this.held),
    );
    return firstValueFrom(settled, { defaultValue: this.held });
  }

  /** Each end of a fetch from now on. */
  get fetched(): Observable<AccountsState> {
    const held = this.currentState;
    return this.stateStream.pipe(
      filter((state) => state !== held && !(state instanceof AccountsLoadingState)),
    );
  }

  /** Like `accounts`, but fails when there are none because the bank did not tell them. */
  async requireAccounts(): Promise<readonly AccountModel[]> {
    const accounts = await this.accounts;
    const state = this.currentState;
    if (accounts.length === 0 && state instanceof AccountsFailedState) throw new Error(state.message);
    return accounts;
  }

  /** What a retry does elsewhere, where the accounts are a part of what failed. */
  fetchIfFailed(): void {
    if (this.currentState instanceof AccountsFailedState) void this.fetch();
  }

  /** A second call takes the place of the first: all who wait get its accounts. */
  fetch(): Promise<void> {
    this.addState(new AccountsLoadingState());
    return this.loadNewest(
      'fetch',
      async (isNewest) => {
        const accounts = await withRetries(() => this.ask(), {
          // Three tries are for the session: a customer who asks again later hears at once how it went.
          pauses: pauses.slice(this.failures),
          isWanted: isNewest,
          onFailure: () => {
            this.failures++;
          },
        });
        if (isNewest()) this.held = accounts;
        return new AccountsLoadedState(accounts);
      },
      (message) => new AccountsFailedState(message),
    );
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

  private find(fits: (account: AccountModel) => boolean): AccountModel | null {
    return this.held.find(fits) ?? null;
  }

  private async ask(): Promise<readonly AccountModel[]> {
    const rows = { items: 'accounts', record: AccountModel };
    const answer = await sendForList(fetchAccounts().setCacheEnabled(false), rows);
    if (answer?.items.length === 0) throw new AnswerError('The answer holds no account.');
    return answer?.items ?? this.held;
  }
}

export const accountBloc = (): AccountBloc => blocProvider.get(AccountBloc);
