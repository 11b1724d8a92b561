/*
 * Loads cards with the list that the caller describes and shows them as tiles, with a shimmer
 * while loading and a notice when there are none. The caller also decides what a press does.
 */
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { translate } from '../../core/translate.ts';
import type { Card } from '../../models/cards.ts';
import { ProductSection } from '../../ui/details/ProductSection.tsx';
import { PagedListStreamBuilder } from '../../ui/lists/PagedListStreamBuilder.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { ShimmerBar } from '../../ui/states/ShimmerBar.tsx';
import { ProductTileList } from './CardTile.tsx';
import type { CardsBloc } from './cardsBloc.ts';
import css from './CardSummaryBox.module.css';

interface CardSummaryBoxProps {
  /**
   * A factory rather than a ready list, so that the box creates the list that it shows. Return a
   * new one, not one that another screen still uses.
   */
  bloc: () => CardsBloc;
  /**
   * Gets the card as loaded by this box, which can be newer than the one that the caller holds.
   */
  onPress: (card: Card) => void;
}

/** The cards of an account, or the one card that a screen is about. */
export function CardSummaryBox({ bloc, onPress }: CardSummaryBoxProps) {
  const cards = useOwnBloc(bloc);
  // The stream builder picks between the loading bar, the notice and the tiles. The label of the
  // loading bar is there for screen readers, as the bar has no text.
  return (
    <ProductSection title={translate('view_account_label_current_cards')}>
      <PagedListStreamBuilder
        bloc={cards}
        className={css.notice}
        loading={
          <div role="status" aria-label="Wczytywanie">
            <ShimmerBar className={css.loading} />
          </div>
        }
        noContent={
          <NoContentView
            header={translate('view_card_no_cards_title')}
            body={translate('view_card_no_cards_body')}
          />
        }
      >
        {({ items }) => <ProductTileList cards={items} onPress={onPress} />}
      </PagedListStreamBuilder>
    </ProductSection>
  );
}
