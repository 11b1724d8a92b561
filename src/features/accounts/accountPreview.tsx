import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { BlocSource } from '../../core/bloc/blocSource.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { ProductHistoryChartSettingsBloc } from '../../core/settings/deviceSettings.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { parseAclActions } from '../../models/acl.ts';
import { ProductActionsBloc } from '../actions/productActionsBloc.ts';
import { CardsBloc } from '../cards/cardsBloc.ts';
import { IncomeExpensesChartBloc } from '../history/incomeExpensesChartBloc.ts';
import { accountActions } from './accountActions.tsx';

/** What the preview of an account shows, by the account's id. */
export const accountPreview = {
  actions: new BlocSource((_accountId: number) => new ProductActionsBloc(accountActions)),
  history: new BlocSource((accountId: number) => new PagedListBloc(lists.latestHistory(accountId))),
  cards: new BlocSource((accountId: number) => new CardsBloc(lists.debitCards(accountId))),
  chart: new BlocSource((accountId: number) => new IncomeExpensesChartBloc(accountId)),
};

/** Loads what the account's preview will ask for once it is drawn. */
export async function prepareAccountPreview(account: AccountModel): Promise<void> {
  const { accountId, mobileActions } = account;
  const { actions, history, cards, chart } = accountPreview;
  void actions.prepare(accountId!).load(account);
  if (parseAclActions(mobileActions).includes('history')) void history.prepare(accountId!).loadNextPage();
  if (await blocProvider.get(AclService).checkAccessAll(['cards', 'cardsDebit'], { all: true }))
    void cards.prepare(accountId!).loadNextPage();
  if ((await blocProvider.get(ProductHistoryChartSettingsBloc).value).enabled !== false)
    void chart.prepare(accountId!).fetch();
}
