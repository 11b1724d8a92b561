import { fetchAnew, nothingFetched } from './fetchRows.ts';
import { emptyPage, sendForList } from './listAnswer.ts';
import { buildQuery, type ListDefinition } from './listDefinition.ts';
import { readableRows } from './rows.ts';

/** All items of a list as the bank has them now, also where it sends them only page by page. */
export async function fetchWhole<T extends object>(definition: ListDefinition<T>): Promise<readonly T[]> {
  const { rows } = await fetchAnew<T>(definition, nothingFetched, async (pager) => {
    const request = definition.request(buildQuery(definition, [], pager)).setCacheEnabled(false);
    return (await sendForList(request, definition)) ?? emptyPage;
  });
  return readableRows(rows);
}
