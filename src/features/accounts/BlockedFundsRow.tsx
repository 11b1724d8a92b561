import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { formatDateTimeText } from '../../ui/format/dates.ts';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { type BlockedAmount, BlockLogo, blockColour } from './blockedFunds.tsx';
import css from './BlockedFundsRow.module.css';

interface BlockedFundsRowProps {
  block: BlockedAmount;
  /** As it is shown; without it the block's day and time. */
  date?: string;
  onPress: () => void;
}

/** One amount that is blocked on an account: by whom, since when, how much. */
export function BlockedFundsRow({ block, date, onPress }: BlockedFundsRowProps) {
  const { amount, cardHoldId, currency, dateTransaction, sellerName } = block;
  return (
    <AppInkWell className={css.row} onPress={onPress}>
      <span className={css.line}>
        <span className={css.icon}>
          <BlockLogo block={block} />
        </span>
        <span className={css.texts}>
          <AppTextLabel text={sellerName} size={12} maxLines={1} />
          <AppTextView text={`Numer autoryzacji: ${cardHoldId ?? '---'}`} colour="text-2" maxLines={2} />
          <span className={css.foot}>
            <span>
              <AppTextLabel text="Data transakcji" size={12} />
              <AppTextView text={date ?? formatDateTimeText(dateTransaction)} colour="text-2" />
            </span>
            <AmountTextView
              className={css.amount}
              amount={amount}
              currency={currency}
              size={18}
              colour={blockColour(block)}
            />
          </span>
        </span>
      </span>
    </AppInkWell>
  );
}
