import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { openScreen } from '../../core/navigation/openScreen.ts';
import { ListFilterBar } from '../../ui/bars/ListFilterBar.tsx';
import { ChoiceChipsField } from '../../ui/fields/ChoiceChipsField.tsx';
import { AccountSelectField } from '../accounts/AccountSelectField.tsx';
import { useActiveFilters } from '../lists/useActiveFilters.ts';
import { HistoryBasicFilterForm } from './historyFilterForms.ts';
import type { HistoryListBloc } from './historyListBloc.ts';
import css from './HistoryFilterHeader.module.css';

interface HistoryFilterHeaderProps {
  history: HistoryListBloc;
  accountId?: number;
}

/** Whose operations the list shows, and which of them. */
export function HistoryFilterHeader({ history, accountId }: HistoryFilterHeaderProps) {
  const form = useOwnBloc(() => new HistoryBasicFilterForm(history, accountId));
  const { accountId: account, discretion } = form.controls;
  return (
    <div className={css.header}>
      <AccountSelectField control={account} className={css.account} />
      <ListFilterBar
        onOpenFilters={() =>
          void openScreen(import('./HistoryAdvancedFiltersScreen.tsx'), 'HistoryAdvancedFiltersScreen', {
            history,
          })
        }
        activeFilters={useActiveFilters(history)}
      >
        <ChoiceChipsField control={discretion} />
      </ListFilterBar>
    </div>
  );
}
