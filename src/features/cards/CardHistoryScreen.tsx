/*
 * Shows a card's whole history, with a bar for sorting and filtering above the operations grouped
 * by day.
 */
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { translate } from '../../core/translate.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { OperationsByDay } from '../history/OperationsByDay.tsx';
import { ListSortBar } from '../lists/ListSortBar.tsx';
import { CardHistoryAdvancedFiltersScreen } from './CardHistoryAdvancedFiltersScreen.tsx';
import { CardOperationDetailsScreen } from './CardOperationDetailsScreen.tsx';
import { CardHistoryListBloc } from './cardHistoryListBloc.ts';

/** All operations of a card, day by day. */
export function CardHistoryScreen({ cardId }: { cardId: number }) {
  // The sort bar, the filters screen and the day list share this one instance. That is how a
  // change made in the first two reaches the rows and the sums per day.
  const history = useOwnBloc(() => new CardHistoryListBloc(cardId));
  return (
    <ScreenFrame title={translate('view_card_history_app_bar_label')}>
      <ListSortBar
        list={history}
        field="documentDate"
        filters={<CardHistoryAdvancedFiltersScreen history={history} />}
      />
      <OperationsByDay
        bloc={history}
        details={(operation) => <CardOperationDetailsScreen operation={operation} />}
      />
    </ScreenFrame>
  );
}
