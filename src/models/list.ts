import { int, json, listOf } from '../registry/kinds.ts';

/** What every list answer carries beside its items: sums and counts by column, and how many items there are. */
export const listFields = { count: int, summary: listOf(json) };

export interface PagedListResponse {
  summary: (ReadonlyMap<string, unknown> | null)[] | null;
  count: number | null;
}
