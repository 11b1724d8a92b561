import { translate } from '../../core/translate.ts';
import type { Deposit } from '../../models/deposits.ts';
import { AmountRow, SummaryRow } from '../../ui/details/AmountRow.tsx';
import { DetailsBlock } from '../../ui/details/DetailsSection.tsx';
import { formatCountWithNoun } from '../../ui/format/numbers.ts';
import { AppTextView } from '../../ui/text/AppTextView.tsx';

/** How much the deposit is, what it brings, and when. */
export function DepositAmountSummary({ deposit }: { deposit: Deposit }) {
  const { amount, currency, daysLeft, expectedInterest } = deposit;
  const [one, few, many] = [translate('time_days_1'), translate('time_days_2'), translate('time_days_3')];
  return (
    <DetailsBlock>
      <AmountRow
        label={translate('view_deposit_details_amount')}
        amount={amount}
        currency={currency}
        size={16}
        weight={600}
      />
      <AmountRow
        label={translate('view_deposit_details_expected_interest')}
        amount={expectedInterest}
        currency={currency}
        size={12}
        colour={(expectedInterest ?? 0) > 0 ? 'amount-incoming' : 'amount-outgoing'}
      />
      <SummaryRow label={translate('view_deposit_time_left')} size={12}>
        <AppTextView
          text={daysLeft === null ? `--- ${many}` : formatCountWithNoun(daysLeft, one, few, many)}
        />
      </SummaryRow>
    </DetailsBlock>
  );
}
