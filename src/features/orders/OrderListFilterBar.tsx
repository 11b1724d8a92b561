import type { ReactElement } from 'react';
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import type { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { ListFilterBar } from '../../ui/bars/ListFilterBar.tsx';
import { DialogSelectField } from '../../ui/fields/DialogSelectField.tsx';
import { StatusFilterForm } from '../lists/filterForms.ts';
import { useActiveFilters } from '../lists/useActiveFilters.ts';

interface OrderListFilterBarProps<T extends object> {
  list: PagedListBloc<T>;
  /** What the list calls the status. */
  field: 'orderStatusId' | 'status';
  /** Among these the customer chooses. */
  statuses: readonly number[];
  /** The list's screen with all filters. */
  filters: ReactElement;
}

/** Stands over a list of orders or of packages. */
export function OrderListFilterBar<T extends object>(props: OrderListFilterBarProps<T>) {
  const { list, field, statuses, filters } = props;
  const form = useOwnBloc(() => new StatusFilterForm(list, field, statuses));
  return (
    <ListFilterBar onOpenFilters={() => void pushScreen(filters)} activeFilters={useActiveFilters(list)}>
      <DialogSelectField control={form.controls.status} title="Status" />
    </ListFilterBar>
  );
}
