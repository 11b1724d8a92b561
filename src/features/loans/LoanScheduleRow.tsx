import { pushScreen } from '../../core/navigation/navigation.ts';
import type { CreditScheduleItem } from '../../models/loans.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { LoanScheduleDetailsScreen } from './LoanScheduleDetailsScreen.tsx';
import css from './LoanScheduleRow.module.css';

/** One instalment in a list: when, and how much. */
export function LoanScheduleRow({ instalment }: { instalment: CreditScheduleItem }) {
  const { currency, date, fullAmount } = instalment;
  return (
    <AppInkWell
      className={css.row}
      onPress={() => void pushScreen(<LoanScheduleDetailsScreen instalment={instalment} />)}
    >
      <span className={css.line}>
        <AppIconView className={css.icon} name="calendar-due" colour="button-1" />
        <AppTextView text={formatDateText(date)} size={14} />
        <AmountTextView
          className={css.amount}
          amount={fullAmount}
          currency={currency}
          size={16}
          weight={600}
        />
      </span>
    </AppInkWell>
  );
}
