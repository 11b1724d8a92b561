import { translate } from '../../core/translate.ts';
import type { Credit } from '../../models/loans.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { RowChevron } from '../../ui/rows/RowChevron.tsx';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { PaidBar, paidInstalments } from './LoanInstalmentsProgress.tsx';
import css from './LoanListRow.module.css';

interface LoanListRowProps {
  loan: Credit;
  onPress: () => void;
}

/** One loan in a list: how large it is, and how much of it is paid. */
export function LoanListRow({ loan, onPress }: LoanListRowProps) {
  const { creditAmount, currency, description } = loan;
  return (
    <TappableDetailRow
      leading={<AppIconView name="cash-banknote" colour="button-1" />}
      title={<AppTextLabel text={description} maxLines={1} />}
      trailing={<RowChevron />}
      onPress={onPress}
    >
      <span className={css.facts}>
        <span>
          <AppTextView text={translate('view_loan_instalment_paid')} colour="text-2" />
          <AppTextView text={paidInstalments(loan)} size={14} />
        </span>
        <span>
          <AppTextView text={translate('view_loan_list_amount')} colour="text-2" />
          <AmountTextView amount={creditAmount} currency={currency} />
        </span>
      </span>
      <span aria-hidden="true">
        <PaidBar loan={loan} />
      </span>
    </TappableDetailRow>
  );
}
