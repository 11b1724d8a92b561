/** Pages whose customer has yet to read what became of something that he signed. */
const pages = new Set<object>();
const waiting: (() => void)[] = [];

/**
 * For such a page, from before the bank is asked until the customer leaves the result, as in
 * `useEffect(keepUntilRead, [])`: nothing that the application opens by itself takes its place.
 */
export function keepUntilRead(): () => void {
  const page = {};
  pages.add(page);
  return () => {
    pages.delete(page);
    if (pages.size === 0) for (const goOn of waiting.splice(0)) goOn();
  };
}

export const hasUnreadOutcome = (): boolean => pages.size > 0;

/** For what may come later: ends once the customer has read everything. */
export async function allOutcomesRead(): Promise<void> {
  // The page that signed may have given way to the one that tells how it ended.
  while (hasUnreadOutcome()) await new Promise<void>((resolve) => waiting.push(resolve));
}
