/** Pages whose customer has yet to read what became of something that he signed. */
const pages = new Set<object>();

/**
 * For such a page, from before the bank is asked until the customer leaves the result, as in
 * `useEffect(keepUntilRead, [])`: nothing that the application opens by itself takes its place.
 */
export function keepUntilRead(): () => void {
  const page = {};
  pages.add(page);
  return () => void pages.delete(page);
}

export const hasUnreadOutcome = (): boolean => pages.size > 0;
