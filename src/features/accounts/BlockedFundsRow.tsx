import { formatDateTimeText } from '../../ui/format/dates.ts';
import { MoneyRow } from '../../ui/rows/MoneyRow.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { type BlockedAmount, BlockLogo, blockColour } from './blockedFunds.tsx';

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
    <MoneyRow
      icon={<BlockLogo block={block} />}
      note={
        <span>
          <AppTextLabel text="Data transakcji" size={12} />
          <AppTextView text={date ?? formatDateTimeText(dateTransaction)} colour="text-2" />
        </span>
      }
      amount={amount}
      currency={currency}
      colour={blockColour(block)}
      onPress={onPress}
    >
      <AppTextLabel text={sellerName} size={12} maxLines={1} />
      <AppTextView text={`Numer autoryzacji: ${cardHoldId ?? '---'}`} colour="text-2" maxLines={2} />
    </MoneyRow>
  );
}
