import { AnswerError } from '../rest/answer.ts';
import { sendForList } from './listAnswer.ts';
import { buildQuery, type ListDefinition } from './listDefinition.ts';

/**
 * One item as the bank has it now, from the list of it alone; `null` when the bank no longer has it. Not every bank
 * keeps to the filter, so the item is known by its own id.
 */
export async function fetchItem<T extends object>(
  definition: ListDefinition<T>,
  key: keyof T,
  id: number,
  { isQuiet = false } = {},
): Promise<T | null> {
  const request = definition.request(buildQuery(definition, [])).setCacheEnabled(false).setQuiet(isQuiet);
  const page = await sendForList(request, definition);
  const own = page?.rows.find((item) => item?.[key] === id);
  if (!own && page && page.rows.length > 0) throw new AnswerError('The answer holds other items only.');
  return own ?? null;
}
