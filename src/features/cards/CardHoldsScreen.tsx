/*
 * Lists the holds of a card page by page, sorted by transaction date. Each hold is reshaped to fit
 * the row that accounts use for blocked funds, so both look alike. A press opens the details with
 * the original hold, not with the reshaped one.
 */
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { CardHold } from '../../models/cards.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { BlockedFundsRow } from '../accounts/BlockedFundsRow.tsx';
import { ListSortBar } from '../lists/ListSortBar.tsx';
import { CardHoldDetailsScreen } from './CardHoldDetailsScreen.tsx';

/** What shops and cash machines have reserved and the bank has not booked yet. */
export function CardHoldsScreen({ cardId }: { cardId: number }) {
  // The sort bar and the list body share this instance, so a new order chosen in the bar applies
  // to the rows below.
  const holds = useOwnBloc(() => new PagedListBloc(lists.cardHolds(cardId)));
  return (
    <ScreenFrame title={translate('view_card_holds_list_app_bar_label')}>
      <ListSortBar list={holds} field="dateTransaction" />
      <PagedListBody bloc={holds} rowHeight={120}>
        {(hold) => <CardHoldRow hold={hold} />}
      </PagedListBody>
    </ScreenFrame>
  );
}

/**
 * Adapts a card hold to the shape that `BlockedFundsRow` expects.
 */
export function CardHoldRow({ hold }: { hold: CardHold }) {
  const { amount, authorizationNumber, currency, dateTransaction, merchentCity, operationType } = hold;
  // The authorization number stands in for the hold's id, and the city for the seller's name.
  // `type` has no counterpart in a card hold, hence null. The date is passed a second time as
  // formatted text.
  return (
    <BlockedFundsRow
      block={{
        amount,
        cardHoldId: authorizationNumber,
        currency,
        dateTransaction,
        operationType,
        sellerName: merchentCity,
        type: null,
      }}
      date={formatDateText(dateTransaction)}
      onPress={() => void pushScreen(<CardHoldDetailsScreen hold={hold} />)}
    />
  );
}
