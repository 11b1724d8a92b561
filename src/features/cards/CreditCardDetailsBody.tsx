/*
 * Arranges the details of a credit card: account number, picture, actions, repayment, limits and
 * data. The sections for limits and data are shared with the debit card; the way of repayment is
 * shown here alone.
 */
import { translate } from '../../core/translate.ts';
import type { Card } from '../../models/cards.ts';
import { AccountNumberCopyRow } from '../../ui/details/AccountNumberCopyRow.tsx';
import { DetailsBlock, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { CardDataSection } from './CardDataSection.tsx';
import { CardLimitsSection } from './CardLimitsSection.tsx';
import { ProductTileList } from './CardTile.tsx';
import { creditCardActions } from './cardActions.tsx';

/** A card that lends money until it is paid back. */
export function CreditCardDetailsBody({ card }: { card: Card }) {
  // The limits need a currency, and a card without one gets PLN. The tile list gets an array of
  // one card and no handler, because its details are already open.
  return (
    <>
      <DetailsBlock>
        <AccountNumberCopyRow name={card.cardName} number={card.accountNrb} />
      </DetailsBlock>
      <ProductTileList cards={[card]} />
      <ProductActionsBar inDetails list={creditCardActions} item={card} />
      <CardRepaymentSection card={card} />
      <CardLimitsSection card={card} currency={card.currency ?? 'PLN'} />
      <CardDataSection card={card} />
    </>
  );
}

/**
 * Tells how the card is paid back.
 */
function CardRepaymentSection({ card: { autoRepayment } }: { card: Card }) {
  // `autoRepayment` is a translation key, like the status in `CardDataSection`. Null or an empty
  // string is passed on without a call to `translate`.
  return (
    <DetailsSection title={translate('view_card_regulation_label')}>
      <LabelValueRow
        label={translate('card_repayment_way')}
        value={autoRepayment && translate(autoRepayment)}
      />
    </DetailsSection>
  );
}
