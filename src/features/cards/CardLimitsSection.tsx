/*
 * Shows a card's three limits as amounts: in total, in cash and without cash.
 */
import { translate } from '../../core/translate.ts';
import type { Card } from '../../models/cards.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';

/** How much can be spent with a card in a day. */
export function CardLimitsSection({ card, currency }: { card: Card; currency: string | null }) {
  // The currency comes from the caller because the two detail bodies treat a missing one
  // differently: the credit body falls back to PLN, the debit body passes null on. A null limit
  // also goes to `AmountTextView` unchanged and isn't turned into 0.
  const limit = (amount: number | null) => <AmountTextView amount={amount} currency={currency} />;
  return (
    <DetailsSection title={translate('view_card_limits_label')}>
      <LabelValueRow
        label={translate('view_card_limits_total_transactions')}
        value={limit(card.limitTotalTransactions)}
      />
      <LabelValueRow label={translate('view_card_limits_cash')} value={limit(card.limitCashTransactions)} />
      <LabelValueRow
        label={translate('view_card_limits_non_cash')}
        value={limit(card.limitNonCashTransactions)}
      />
    </DetailsSection>
  );
}
