/*
 * Holds the account choice, the chips and the way to the advanced filters above a history list.
 * Its own form and the advanced screen are given the same list bloc, so both act on one list. The
 * filter bar learns from that bloc, too, which filters are active.
 */
import { HistoryBasicFilterForm } from '../../blocs/history/historyFilterForms';
import type { HistoryListBloc } from '../../blocs/history/historyListBloc';
import { useOwnBloc } from '../../core/bloc/hooks';
import { pushScreen } from '../../core/navigation/navigation';
import { ListFilterBar } from '../../ui/bars/ListFilterBar';
import { ChoiceChipsField } from '../../ui/fields/ChoiceChipsField';
import { AccountSelectField } from '../accounts/AccountSelectField';
import { useActiveFilters } from '../lists/useActiveFilters';
import { HistoryAdvancedFiltersScreen } from './HistoryAdvancedFiltersScreen';
import css from './HistoryFilterHeader.module.css';

interface HistoryFilterHeaderProps {
  history: HistoryListBloc;
  accountId?: number;
}

/** Whose operations the list shows, and which of them. */
export function HistoryFilterHeader({ history, accountId }: HistoryFilterHeaderProps) {
  const form = useOwnBloc(() => new HistoryBasicFilterForm(history, accountId));
  // Renamed because accountId is already taken by the props: that one is a plain id, this one a
  // form control.
  const { accountId: account, discretion } = form.controls;
  // The markup calls the hook useActiveFilters, so this part must not become conditional; React
  // needs the same hooks in the same order at each render.
  return (
    <div className={css.header}>
      <AccountSelectField control={account} className={css.account} />
      <ListFilterBar
        onOpenFilters={() => void pushScreen(<HistoryAdvancedFiltersScreen history={history} />)}
        activeFilters={useActiveFilters(history)}
      >
        <ChoiceChipsField control={discretion} />
      </ListFilterBar>
    </div>
  );
}
