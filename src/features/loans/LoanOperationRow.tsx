import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { CreditHistoryItem } from '../../models/loans.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { LoanOperationDetailsScreen } from './LoanOperationDetailsScreen.tsx';
import css from './LoanOperationRow.module.css';

/** One repayment in a list: when, what, and what is left. */
export function LoanOperationRow({ operation }: { operation: CreditHistoryItem }) {
  const { amount, balance, content, currency, documentDate } = operation;
  return (
    <TappableDetailRow
      leading={<AppIconView name="receipt" colour="button-1" />}
      title={<AppTextView text={formatDateText(documentDate)} colour="text-2" />}
      onPress={() => void pushScreen(<LoanOperationDetailsScreen operation={operation} />)}
    >
      <span className={css.paid}>
        <AppTextLabel text={content} />
        <AmountTextView
          amount={amount}
          currency={currency}
          size={18}
          colour={(amount ?? 0) > 0 ? 'amount-incoming' : 'amount-outgoing'}
        />
      </span>
      <span className={css.left}>
        <AppTextView text={`${translate('view_loan_label_balance_after_operation')}:`} colour="text-2" />
        <AmountTextView amount={balance} currency={currency} size={12} colour="text-2" />
      </span>
    </TappableDetailRow>
  );
}
