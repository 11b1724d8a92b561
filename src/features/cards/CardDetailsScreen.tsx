/*
 * Frames the details of a card and leaves their content to one of two bodies, chosen by the card's
 * type.
 */
import { translate } from '../../core/translate.ts';
import type { Card } from '../../models/cards.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { CreditCardDetailsBody } from './CreditCardDetailsBody.tsx';
import { DebitCardDetailsBody } from './DebitCardDetailsBody.tsx';

/** All that the bank tells about a card. */
export function CardDetailsScreen({ card }: { card: Card }) {
  // Every type other than `DEBIT_CARD` gets the credit body, the same split as in `actionsOf`.
  return (
    <ScreenFrame title={translate('view_card_app_bar_label')}>
      {card.type === 'DEBIT_CARD' ? (
        <DebitCardDetailsBody card={card} />
      ) : (
        <CreditCardDetailsBody card={card} />
      )}
    </ScreenFrame>
  );
}
