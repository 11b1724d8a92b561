import { appLogger } from './log.ts';

/** Whether the customer can use each item, such as a shortcut; `null` as long as nobody can tell. */
export type Offers<T> = ReadonlyMap<T, boolean | null>;

/** Milliseconds for which nothing shows: most answers are there by then, and nothing has to change. */
const patience = 300;

/**
 * Checks each item by itself, so that none waits for another. Where that takes longer, `tell` hears how it stands, and
 * then each further answer. What could not be checked is `null` in the end, too.
 */
export async function checkEach<T>(
  items: readonly T[],
  check: (item: T) => boolean | Promise<boolean>,
  tell?: (offers: Offers<T>) => void,
): Promise<Offers<T>> {
  const offers = new Map<T, boolean | null>(items.map((item) => [item, null]));
  let isLate = false;
  const timer = setTimeout(() => {
    isLate = true;
    tell?.(new Map(offers));
  }, patience);
  await Promise.all(
    items.map(async (item) => {
      try {
        offers.set(item, await check(item));
        if (isLate) tell?.(new Map(offers));
      } catch (error) {
        appLogger().warning('Unable to check what the customer can use.', error);
      }
    }),
  );
  clearTimeout(timer);
  return offers;
}
