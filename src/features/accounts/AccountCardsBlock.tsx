import { lists } from '../../core/lists/lists.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import type { Card } from '../../models/cards.ts';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder.tsx';
import { CardSummaryBox } from '../cards/CardSummaryBox.tsx';

/** The debit cards of an account. */
export function AccountCardsBlock({ accountId }: { accountId: number }) {
  return (
    <AclGuardedView resource="cards">
      <AclGuardedView resource="cardsDebit">
        <CardSummaryBox list={() => lists.debitCards(accountId)} onPress={(card) => void openPreview(card)} />
      </AclGuardedView>
    </AclGuardedView>
  );
}

async function openPreview(card: Card): Promise<void> {
  const { CardPreviewScreen } = await import('../cards/CardPreviewScreen.tsx');
  void pushScreen(<CardPreviewScreen card={card} />);
}
