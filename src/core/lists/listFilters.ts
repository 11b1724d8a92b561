import { RestFilter, RestSort, RestSummaryItem } from '../../api/listQuery.ts';

/** What one form asks of a list. */
export interface ListQuery {
  /** What the form showed; it opens with this again. */
  readonly value: Record<string, unknown>;
  readonly filters: readonly RestFilter[];
  readonly sorters: readonly RestSort[];
}

/**
 * Each form over a list has a group of its own, so that it changes nothing that the other forms or the list itself ask
 * for.
 */
export type FilterGroup = 'basic' | 'status' | 'search' | 'sort' | 'advanced';

export const filterBy = (field: string, matchMode: string, value: RestFilter['value']): RestFilter =>
  new RestFilter({ field, header: '', matchMode, value });

/** Ids go as texts. */
export const filterById = (field: string, id: number): RestFilter => filterBy(field, '=', String(id));

/** So many fit into one address, however long they are. */
export const mostIds = 250;

export const filterByIds = (field: string, ids: readonly number[]): RestFilter =>
  filterBy(field, 'in', ids.join(','));

/** "-documentDate": latest first. */
export const sortBy = (order: `${'+' | '-'}${string}`): RestSort =>
  new RestSort({ field: order.slice(1), direction: order.charAt(0) });

export const sumOf = (field: string): RestSummaryItem =>
  new RestSummaryItem({ field, header: '', operator: 'sum' });

export const groupedBy = (field: string): RestSummaryItem =>
  new RestSummaryItem({ field, header: '', operator: 'groupBy' });
