/*
 * Draws cards as pictures with the name and number on top, alone or in a row. The list turns its
 * handler for a card into one without arguments for each tile.
 */
import type { Card } from '../../models/cards.ts';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { Picture } from '../../ui/pictures/Picture.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { fittingNumberSize } from '../../ui/text/fit.ts';
import css from './CardTile.module.css';

interface CardTileProps {
  card: Card;
  /**
   * Left out on the details screens, where the tile is just a picture of the card.
   */
  onPress?: (() => void) | null;
}

/** A card as it lies in the customer's wallet. */
export function CardTile({ card: { cardName, cardNumber }, onPress }: CardTileProps) {
  // The font size is worked out from the text that is shown, so a long number gets the chance to
  // fit. For a null number, "---" is both measured and shown.
  return (
    <AppInkWell className={css.tile} onPress={onPress}>
      <Picture path="resources/images/cards/card_blue.png" />
      <span className={css.name}>
        <AppTextLabel text={cardName} size={16} weight={500} colour="text-on-colour" maxLines={1} />
        <Icon name="wifi" size={20} />
      </span>
      <span className={css.place}>
        <span className={css.number} style={{ fontSize: fittingNumberSize(16, cardNumber ?? '---') }}>
          {cardNumber || '---'}
        </span>
      </span>
    </AppInkWell>
  );
}

interface ProductTileListProps {
  cards: readonly Card[];
  /**
   * Optional; gets the card whose tile was pressed.
   */
  onPress?: (card: Card) => void;
}

/** Cards side by side. A single one stands in the middle. */
export function ProductTileList({ cards, onPress }: ProductTileListProps) {
  // The `&&` keeps a missing handler undefined. Without it each tile would get a function, and so
  // look pressable, and then fail on the press. Ids serve as keys, so they must differ within one
  // list.
  return (
    <div className={css.list}>
      {cards.map((card) => (
        <CardTile key={card.cardId} card={card} onPress={onPress && (() => onPress(card))} />
      ))}
    </div>
  );
}
