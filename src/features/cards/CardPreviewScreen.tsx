import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { Card } from '../../models/cards.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { ProductHeader } from '../products/ProductHeader.tsx';
import { CardDetailsScreen } from './CardDetailsScreen.tsx';
import { CardPreviewBody } from './CardPreviewBody.tsx';

/** One card: what can be spent with it, what can be done with it, and what happened lately. */
export function CardPreviewScreen({ card }: { card: Card }) {
  return (
    <ScreenFrame title={translate('views_card_preview_app_bar_label')}>
      <ProductHeader
        product={card.product}
        onOpenDetails={() => void pushScreen(<CardDetailsScreen card={card} />)}
      />
      <CardPreviewBody card={card} />
    </ScreenFrame>
  );
}
