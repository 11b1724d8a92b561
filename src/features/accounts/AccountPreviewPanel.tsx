import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { useFrameLater } from '../../core/frameLater.ts';
import { ProductHistoryChartSettingsBloc } from '../../core/settings/deviceSettings.ts';
import { useSettings } from '../../core/settings/useSettings.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { ProductActionGuard } from '../../ui/gates/AclRightsBuilder.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { IncomeExpensesChartView } from '../history/IncomeExpensesChartView.tsx';
import { AccountCardsBlock } from './AccountCardsBlock.tsx';
import { AccountHistoryPreviewSection } from './AccountHistoryPreviewSection.tsx';
import { accountActions } from './accountActions.tsx';
import { accountPreview } from './accountPreview.tsx';
import css from './AccountPreviewPanel.module.css';

interface AccountPreviewPanelProps {
  account: AccountModel;
  /** On the home screen the latest operations come before the chart. */
  isOnHome?: boolean;
}

/** What can be done with an account, and what happened on it. */
export function AccountPreviewPanel({ account, isOnHome = false }: AccountPreviewPanelProps) {
  const accountId = account.accountId!;
  const settings = useSettings(blocProvider.get(ProductHistoryChartSettingsBloc));
  // On the home screen the rest lies below the edge of most phones: what is in sight need not wait for it.
  const isWhole = useFrameLater(true, !isOnHome);
  // Until it is known whether there is a chart, nothing stands where it would be pushed away.
  if (!settings) return null;
  const chart = settings.enabled !== false && (
    <div className={css.chart}>
      <IncomeExpensesChartView bloc={() => accountPreview.chart.take(accountId)} />
    </div>
  );
  return (
    <>
      <ProductActionsBar
        list={accountActions}
        item={account}
        bloc={() => accountPreview.actions.take(accountId)}
      />
      {!isOnHome && chart}
      <ProductActionGuard mobileActions={account.mobileActions}>
        <AccountHistoryPreviewSection account={account} />
      </ProductActionGuard>
      {isOnHome && isWhole && chart}
      {isWhole && <AccountCardsBlock accountId={accountId} />}
    </>
  );
}
