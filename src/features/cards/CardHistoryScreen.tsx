import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import { DailyBalanceRow } from '../../ui/amounts/DailyBalanceRow.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { HistoryOperationRow } from '../history/HistoryOperationRow.tsx';
import { ListSortBar } from '../lists/ListSortBar.tsx';
import { CardHistoryAdvancedFiltersScreen } from './CardHistoryAdvancedFiltersScreen.tsx';
import { CardOperationDetailsScreen } from './CardOperationDetailsScreen.tsx';
import { CardHistoryListBloc } from './cardHistoryListBloc.ts';

/** All operations of a card, day by day. */
export function CardHistoryScreen({ cardId }: { cardId: number }) {
  const history = useOwnBloc(() => new CardHistoryListBloc(cardId));
  return (
    <ScreenFrame title={translate('view_card_history_app_bar_label')}>
      <ListSortBar
        list={history}
        field="documentDate"
        filters={<CardHistoryAdvancedFiltersScreen history={history} />}
      />
      <PagedListBody
        bloc={history}
        groupOf={({ documentDate }) => documentDate}
        groupHeader={({ documentDate, currency }) => (
          <DailyBalanceRow day={documentDate} currency={currency} balance={history.daySum(documentDate)} />
        )}
        rowHeight={130}
      >
        {(operation) => (
          <HistoryOperationRow
            operation={operation}
            onPress={() => void pushScreen(<CardOperationDetailsScreen operation={operation} />)}
          />
        )}
      </PagedListBody>
    </ScreenFrame>
  );
}
