import { translate } from '../../core/translate.ts';
import type { HistoryModel } from '../../models/history.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { formatTitleLines } from '../../ui/format/texts.ts';
import { MoneyRow } from '../../ui/rows/MoneyRow.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { OperationIcon } from './OperationIcon.tsx';
import css from './HistoryOperationRow.module.css';

/** What a row shows of an operation; those of cards have it, too. */
export type ListedOperation = Pick<
  HistoryModel,
  'amount' | 'balance' | 'currency' | 'currencyDate' | 'senderReceiver' | 'title' | 'transferType'
>;

interface HistoryOperationRowProps {
  operation: ListedOperation;
  /** For lists without headers that tell the day: it then stands in place of the balance after the operation. */
  showsDate?: boolean;
  onPress: () => void;
}

/** One operation in a list: who, what for, how much. */
export function HistoryOperationRow({ operation, showsDate = false, onPress }: HistoryOperationRowProps) {
  const { amount, currency, senderReceiver, title } = operation;
  return (
    <MoneyRow
      icon={<OperationIcon operation={operation} />}
      note={
        showsDate ? (
          <AppTextView className={css.note} text={formatDateText(operation.currencyDate)} colour="text-2" />
        ) : (
          <Balance operation={operation} />
        )
      }
      amount={amount}
      currency={currency}
      colour={(amount ?? 0) > 0 ? 'amount-incoming' : 'amount-outgoing'}
      onPress={onPress}
    >
      <span className={css.texts}>
        <AppTextLabel text={senderReceiver} size={12} maxLines={2} />
        <AppTextView text={formatTitleLines(title)} colour="text-2" maxLines={2} />
      </span>
    </MoneyRow>
  );
}

function Balance({ operation: { balance, currency } }: { operation: ListedOperation }) {
  if (balance === null) return null;
  return (
    <span className={css.note}>
      <AppTextView text={translate('view_history_label_balance_after_operation')} colour="text-2" />
      <AmountTextView amount={balance} currency={currency} size={12} colour="text-2" />
    </span>
  );
}
