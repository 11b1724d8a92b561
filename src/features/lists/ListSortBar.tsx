import type { ReactElement } from 'react';
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import type { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { ListFilterBar } from '../../ui/bars/ListFilterBar.tsx';
import { DialogSelectField } from '../../ui/fields/DialogSelectField.tsx';
import { SortForm } from './filterForms.ts';
import { useActiveFilters } from './useActiveFilters.ts';

interface ListSortBarProps<T extends object> {
  list: PagedListBloc<T>;
  /** The date by which the bank sorts. */
  field: string;
  /** The order in which the list opens. */
  initial?: '-' | '+';
  /** The list's screen with all filters. */
  filters?: ReactElement;
}

/** Stands over a list of dated items: latest or oldest first. */
export function ListSortBar<T extends object>({ list, field, initial, filters }: ListSortBarProps<T>) {
  const form = useOwnBloc(() => new SortForm(list, field, initial));
  return (
    <ListFilterBar
      onOpenFilters={filters && (() => void pushScreen(filters))}
      activeFilters={useActiveFilters(list)}
    >
      <DialogSelectField control={form.controls.sort} title="Sortuj" />
    </ListFilterBar>
  );
}
