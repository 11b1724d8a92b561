/*
 * Puts together the action bar, the income and expenses chart, the latest operations and the cards
 * of one account. Of these, the operations alone stand behind the guard on mobileActions. The
 * cards block brings guards of its own, and the chart is given none here.
 */
import { accountActions } from '../../blocs/actions/accountActions';
import type { AccountModel } from '../../models/accounts';
import { ProductActionGuard } from '../../ui/gates/AclRightsBuilder';
import { ProductActionsBar } from '../actions/ProductActionsBar';
import { IncomeExpensesChartView } from '../history/IncomeExpensesChartView';
import { AccountCardsBlock } from './AccountCardsBlock';
import { AccountHistoryPreviewSection } from './AccountHistoryPreviewSection';
import css from './AccountPreviewPanel.module.css';

/** What can be done with an account, and what happened on it. */
export function AccountPreviewPanel({ account }: { account: AccountModel }) {
  // Asserted once for the three sections below; the caller has to pass an account that has an id.
  const accountId = account.accountId!;
  return (
    <>
      <ProductActionsBar list={accountActions} item={account} />
      <div className={css.chart}>
        <IncomeExpensesChartView accountId={accountId} />
      </div>
      <ProductActionGuard mobileActions={account.mobileActions}>
        <AccountHistoryPreviewSection accountId={accountId} />
      </ProductActionGuard>
      <AccountCardsBlock accountId={accountId} />
    </>
  );
}
