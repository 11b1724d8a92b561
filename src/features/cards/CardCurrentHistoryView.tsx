/*
 * Shows a card's latest operations in the shared section for products. The section gets a factory
 * for the list, not a list, and draws each operation with the row built here. A press on a row
 * pushes the details with the operation that is already loaded.
 */
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { openScreen } from '../../core/navigation/openScreen.ts';
import { HistoryOperationRow } from '../history/HistoryOperationRow.tsx';
import { LatestOperationsSection } from '../products/LatestOperationsSection.tsx';
import { CardOperationDetailsScreen } from './CardOperationDetailsScreen.tsx';

/** The latest operations of a card, and the way to all of them. */
export function CardCurrentHistoryView({ cardId }: { cardId: number }) {
  // The full history is imported when the customer asks for more, so its module needn't be loaded
  // to show this section. It gets the card's id alone and builds its own list.
  return (
    <LatestOperationsSection
      title="view_history_label_current_transactions"
      bloc={() => new PagedListBloc(lists.latestCardHistory(cardId))}
      emptyTitle="view_card_history_no_content_label"
      emptyText="view_card_history_no_content_body"
      onShowMore={() => void openScreen(import('./CardHistoryScreen.tsx'), 'CardHistoryScreen', { cardId })}
    >
      {(operation) => (
        <HistoryOperationRow
          operation={operation}
          onPress={() => void pushScreen(<CardOperationDetailsScreen operation={operation} />)}
        />
      )}
    </LatestOperationsSection>
  );
}
