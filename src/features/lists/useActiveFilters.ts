import { useBlocState } from '../../core/bloc/hooks.ts';
import type { PagedListBloc } from '../../core/lists/pagedListBloc.ts';

/** How many filters the customer has set on the list's own screen for them. */
export function useActiveFilters<T extends object>(list: PagedListBloc<T>): number {
  // Every change of the filters starts the list anew.
  useBlocState(list);
  return list.filterGroup('advanced')?.filters.length ?? 0;
}
