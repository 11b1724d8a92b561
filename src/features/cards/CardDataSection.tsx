/*
 * Lists the plain facts of a card as label and value rows, for debit and credit cards alike.
 */
import { translate } from '../../core/translate.ts';
import type { Card } from '../../models/cards.ts';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatNrbAccountNumber } from '../../ui/format/accountNumbers.ts';
import { formatDateText } from '../../ui/format/dates.ts';

export function CardDataSection({ card }: { card: Card }) {
  // `status` is itself a translation key. The `&&` passes null or an empty string on as it is, so
  // `translate` is called with a real key and the row decides how to show a missing value.
  const { accountNrb, cardNumber, expirationDate, status } = card;
  return (
    <DetailsSection title={translate('view_card_data_label')}>
      <LabelValueRow label={translate('view_card_number')} value={cardNumber} />
      <LabelValueRow
        label={translate('view_card_account_number')}
        value={formatNrbAccountNumber(accountNrb)}
      />
      <LabelValueRow label={translate('view_card_expiry_date')} value={formatDateText(expirationDate)} />
      <LabelValueRow label={translate('view_card_status')} value={status && translate(status)} />
    </DetailsSection>
  );
}
