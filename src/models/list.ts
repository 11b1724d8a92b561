import { int, listOf, mapOf, text } from '../registry/kinds.ts';

/** What every list answer carries beside its items: sums and counts by column, and how many items there are. */
export const listFields = { count: int, summary: listOf(mapOf(text)) };

export interface PagedListResponse {
  summary: (ReadonlyMap<string, unknown> | null)[] | null;
  count: number | null;
}
