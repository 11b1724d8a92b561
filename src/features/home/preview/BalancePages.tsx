import type { QuickPreviewBalance } from '../../../models/quickPreview.ts';
import { AmountRow } from '../../../ui/details/AmountRow.tsx';
import { PercentageBarView } from '../../../ui/marks/PercentageBarView.tsx';
import { AppTextLabel } from '../../../ui/text/AppTextLabel.tsx';
import css from './BalancePages.module.css';

interface BalancePageProps {
  balance: QuickPreviewBalance;
}

/** How much is left of the amount that the customer counts as all, without telling any sum. */
export function PercentBalancePage({ balance: { friendlyName, balance } }: BalancePageProps) {
  const percent = balance === null ? null : Math.round(balance);
  return (
    <div className={css.page}>
      <AppTextLabel text={friendlyName} weight={400} colour="text-2" maxLines={1} align="center" />
      <AppTextLabel text={percent === null ? null : `${percent}%`} size={32} weight={500} align="center" />
      {percent !== null && (
        <PercentageBarView
          className={css.bar}
          percent={percent}
          label="Dostępne środki"
          track="accent-tint"
        />
      )}
    </div>
  );
}

export function AmountBalancePage({ balance: account }: BalancePageProps) {
  const { friendlyName, availableAmount, balance, currency } = account;
  return (
    <div className={css.page}>
      <AppTextLabel text={friendlyName} maxLines={1} align="center" />
      <div className={css.sums}>
        <AmountRow label="Dostępne środki" amount={availableAmount} currency={currency} size={20} />
        <AmountRow label="Saldo" amount={balance} currency={currency} size={12} />
      </div>
    </div>
  );
}
