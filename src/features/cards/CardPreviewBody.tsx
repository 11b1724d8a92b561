/*
 * Puts together the parts of a card's preview: its actions, its latest operations and a summary
 * box. Each of the last two stands behind its own guard, so a customer may see one without the
 * other. The box loads the card anew by its id instead of showing the one passed in.
 */
import { lists } from '../../core/lists/lists.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import type { Card } from '../../models/cards.ts';
import { AclGuardedView, ProductActionGuard } from '../../ui/gates/AclRightsBuilder.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { CardCurrentHistoryView } from './CardCurrentHistoryView.tsx';
import { CardDetailsScreen } from './CardDetailsScreen.tsx';
import { CardSummaryBox } from './CardSummaryBox.tsx';
import { actionsOf } from './cardActions.tsx';
import { CardsBloc } from './cardsBloc.ts';

/** What can be done with a card, and what happened with it; also on the home screen. */
export function CardPreviewBody({ card }: { card: Card }) {
  // The `!` checks nothing at run time, so callers must pass a card that has an id.
  const cardId = card.cardId!;
  // The summary is nested in two guards, so the rights for `cards` and `cardsCredit` both matter.
  // A press opens the details with `shown`, the card that the box has loaded, rather than with the
  // `card` of this component.
  return (
    <>
      <ProductActionsBar list={actionsOf(card)} item={card} />
      <ProductActionGuard mobileActions={card.mobileActions}>
        <CardCurrentHistoryView cardId={cardId} />
      </ProductActionGuard>
      <AclGuardedView resource="cards">
        <AclGuardedView resource="cardsCredit">
          <CardSummaryBox
            bloc={() => new CardsBloc(lists.card(cardId))}
            onPress={(shown) => void pushScreen(<CardDetailsScreen card={shown} />)}
          />
        </AclGuardedView>
      </AclGuardedView>
    </>
  );
}
