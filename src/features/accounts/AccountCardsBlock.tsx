import { openScreen } from '../../core/navigation/openScreen.ts';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder.tsx';
import { CardSummaryBox } from '../cards/CardSummaryBox.tsx';
import { accountPreview } from './accountPreview.tsx';

/** The debit cards of an account. */
export function AccountCardsBlock({ accountId }: { accountId: number }) {
  return (
    <AclGuardedView resource="cards">
      <AclGuardedView resource="cardsDebit">
        <CardSummaryBox
          bloc={() => accountPreview.cards.take(accountId)}
          onPress={(card) =>
            void openScreen(import('../cards/CardPreviewScreen.tsx'), 'CardPreviewScreen', { card })
          }
        />
      </AclGuardedView>
    </AclGuardedView>
  );
}
