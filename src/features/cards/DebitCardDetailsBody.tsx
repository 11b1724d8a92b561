/*
 * Arranges the details of a debit card: name and number, picture, blocked amount, actions, limits
 * and data. Unlike the credit card it opens with the card's own number instead of an account
 * number, and it has no section on repayment.
 */
import { translate } from '../../core/translate.ts';
import type { Card } from '../../models/cards.ts';
import { AmountRow } from '../../ui/details/AmountRow.tsx';
import { DetailsBlock } from '../../ui/details/DetailsSection.tsx';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { CardDataSection } from './CardDataSection.tsx';
import { CardLimitsSection } from './CardLimitsSection.tsx';
import { ProductTileList } from './CardTile.tsx';
import { debitCardActions } from './cardActions.tsx';

/** A card that spends what is on an account. */
export function DebitCardDetailsBody({ card }: { card: Card }) {
  // The currency is used as it comes, with no fallback here, for both the blocked amount and the
  // limits.
  const { blockedAmount, cardName, cardNumber, currency } = card;
  // The blocked amount stands behind the right `cardsHolds`, which the action that opens the list
  // of holds names too. Change both together, or a customer could see the sum without the way to
  // its parts, or the other way round.
  return (
    <>
      <DetailsBlock>
        <AppTextLabel text={cardName} weight={400} align="center" />
        <AppTextLabel text={cardNumber} align="center" />
      </DetailsBlock>
      <ProductTileList cards={[card]} />
      <AclGuardedView resource="cardsHolds">
        <DetailsBlock>
          <AmountRow
            label={translate('view_card_blocked_amount')}
            amount={blockedAmount}
            currency={currency}
          />
        </DetailsBlock>
      </AclGuardedView>
      <ProductActionsBar inDetails list={debitCardActions} item={card} />
      <CardLimitsSection card={card} currency={currency} />
      <CardDataSection card={card} />
    </>
  );
}
