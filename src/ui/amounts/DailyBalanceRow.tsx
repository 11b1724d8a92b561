import { translate } from '../../core/translate.ts';
import { formatDateText } from '../format/dates.ts';
import { AppTextView } from '../text/AppTextView.tsx';
import { AmountTextView } from './AmountTextView.tsx';
import css from './DailyBalanceRow.module.css';

interface DailyBalanceRowProps {
  /** As the record holds it. */
  day: string | null;
  currency: string | null;
  /** Left out when it is not known. */
  balance: number | null;
}

/** Heads the operations of one day. */
export function DailyBalanceRow({ day, currency, balance }: DailyBalanceRowProps) {
  return (
    <div className={css.band}>
      <AppTextView as="h2" text={formatDateText(day)} weight={500} colour="text-title" />
      {balance !== null && (
        <span className={css.sum}>
          <AppTextView text={translate('view_history_daily_balance')} colour="text-title" />
          <AmountTextView amount={balance} currency={currency} size={12} weight={400} colour="text-title" />
        </span>
      )}
    </div>
  );
}
