import { any, bool, int, listOf, nested, presetAlways, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

export class RestPager extends record('core_rest.RestPagerData', { page: int, size: int }) {}

/** `direction` is "+" or "-". */
export class RestSort extends record('core_rest.RestSorterData', { field: text, direction: text }) {}

export class RestFilter extends record('core_rest.RestFiltersData', {
  field: text,
  header: text,
  matchMode: text,
  value: any,
}) {}

export class RestSummaryItem extends record('core_rest.RestSummaryData', {
  field: text,
  header: text,
  operator: text,
}) {}

/** What a list request asks for: filters, sums, order and page. */
export class RestListQuery extends record('core_rest.RestFilterRequest', {
  columns: presetAlways(listOf(text), () => []),
  filters: presetAlways(listOf(nested(() => RestFilter)), () => []),
  summary: presetAlways(listOf(nested(() => RestSummaryItem)), () => []),
  sorter: listOf(nested(() => RestSort)),
  pager: nested(() => RestPager),
}) {}

export class RestSortInfo extends record('core_rest.RestFilterSortResponse', {
  empty: bool,
  sorted: bool,
  unsorted: bool,
}) {}

export class RestPageInfo extends record('core_rest.RestFilterPageableResponse', {
  offset: int,
  pageNumber: int,
  pageSize: int,
  paged: bool,
  sort: nested(() => RestSortInfo),
}) {}

export class RestPage extends record('core_rest.RestFilterResponse', {
  empty: bool,
  first: bool,
  last: bool,
  number: int,
  numberOfElements: int,
  pageable: nested(() => RestPageInfo),
  size: int,
  sort: nested(() => RestSortInfo),
  totalElements: int,
  totalPages: int,
}) {}
