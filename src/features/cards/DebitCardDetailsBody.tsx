import { translate } from '../../core/translate.ts';
import type { Card } from '../../models/cards.ts';
import { AmountRow } from '../../ui/details/AmountRow.tsx';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { CardDataSection } from './CardDataSection.tsx';
import { CardLimitsSection } from './CardLimitsSection.tsx';
import { ProductTileList } from './CardTile.tsx';
import { debitCardActions } from './cardActions.tsx';
import css from '../products/ProductDetails.module.css';
import own from './CardDetailsScreen.module.css';

/** A card that spends what is on an account. */
export function DebitCardDetailsBody({ card }: { card: Card }) {
  const { blockedAmount, cardName, cardNumber, currency } = card;
  return (
    <>
      <div className={`${css.number} ${own.name}`}>
        <AppTextLabel text={cardName} weight={400} />
        <AppTextLabel text={cardNumber} />
      </div>
      <ProductTileList cards={[card]} />
      <AclGuardedView resource="cardsHolds">
        <div className={css.summary}>
          <AmountRow
            label={translate('view_card_blocked_amount')}
            amount={blockedAmount}
            currency={currency}
          />
        </div>
      </AclGuardedView>
      <ProductActionsBar className={css.actions} list={debitCardActions} item={card} />
      <CardLimitsSection card={card} currency={currency} />
      <CardDataSection card={card} />
    </>
  );
}
