/*
 * Lists the statements of one card page by page, sorted by start date, and opens the details of
 * the one pressed.
 */
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { Card } from '../../models/cards.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { StatementRow } from '../accounts/StatementRow.tsx';
import { ListSortBar } from '../lists/ListSortBar.tsx';
import { CardStatementDetailsScreen } from './CardStatementDetailsScreen.tsx';

/** What the bank writes about a credit card every month. */
export function CardStatementsScreen({ card }: { card: Card }) {
  // The id must be present, as `!` is gone at run time. The list is built once by the hook and
  // shared by the sort bar and the rows.
  const statements = useOwnBloc(() => new PagedListBloc(lists.cardStatements(card.cardId!)));
  // The whole card travels on to the details, not just its id, because a statement is shown there
  // with the card's name and currency.
  return (
    <ScreenFrame title={translate('view_card_statements_list_app_bar_label')}>
      <ListSortBar list={statements} field="startDate" />
      <PagedListBody bloc={statements} rowHeight={65}>
        {(statement) => (
          <StatementRow
            statement={statement}
            onPress={() => void pushScreen(<CardStatementDetailsScreen statement={statement} card={card} />)}
          />
        )}
      </PagedListBody>
    </ScreenFrame>
  );
}
