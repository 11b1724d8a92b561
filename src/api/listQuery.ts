/*
 * Describes what a list request asks for as nested records, which a `RestRequest` takes through
 * `setListQuery`. The presets for columns, filters and summary are functions that make a new empty
 * list, while `sorter` and `pager` have no preset.
 */
import { any, int, listOf, nested, presetAlways, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

export class RestPager extends record('core_rest.RestPagerData', { page: int, size: int }) {}

/** `direction` is "+" or "-". */
export class RestSort extends record('core_rest.RestSorterData', { field: text, direction: text }) {}

/**
 * `value` is of the kind `any`, so one filter type serves fields of different types.
 */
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
