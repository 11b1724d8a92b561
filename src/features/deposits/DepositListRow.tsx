import type { Deposit } from '../../models/deposits.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { formatRateText } from '../../ui/format/numbers.ts';
import { capitalizeFirstLetter } from '../../ui/format/texts.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { orderStatusColour, orderStatusIcon } from '../../ui/marks/orderStatus.ts';
import { RowChevron } from '../../ui/rows/RowChevron.tsx';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './DepositListRow.module.css';

interface DepositListRowProps {
  deposit: Deposit;
  onPress: () => void;
}

/** One deposit in a list: what for, on which terms, how much. */
export function DepositListRow({ deposit, onPress }: DepositListRowProps) {
  const { amount, currency, depositName, orderStatusId, status } = deposit;
  const colour = orderStatusColour(orderStatusId);
  return (
    <TappableDetailRow
      leading={<AppIconView name={orderStatusIcon(orderStatusId)} colour={colour} />}
      title={<AppTextLabel text={depositName} maxLines={1} />}
      trailing={<RowChevron />}
      onPress={onPress}
    >
      <AppTextView text={depositListDescription(deposit)} colour="text-2" maxLines={1} />
      <span className={css.foot}>
        {/* The mark's own green is too pale for words. */}
        <AppTextView
          text={capitalizeFirstLetter(status)}
          colour={colour === 'status-4' ? 'amount-incoming' : colour}
        />
        <AmountTextView amount={amount} currency={currency} size={16} weight={600} />
      </span>
    </TappableDetailRow>
  );
}

/** "6 mies. | op. stałe | 5,1%" */
export function depositListDescription({ period, variableInterestDescription, rate }: Deposit): string {
  return [
    period && `${period.toLowerCase().replace(/\.$/, '')}. `,
    variableInterestDescription && `| op. ${variableInterestDescription.toLowerCase()} `,
    rate !== null && `| ${formatRateText(rate)}%`,
  ]
    .filter(Boolean)
    .join('');
}
