import type { Offers } from '../src/core/offers.ts';

/** What the customer can use, in its order. */
export const offered = <T>(offers: Offers<T>): T[] =>
  [...offers].flatMap(([item, isOffered]) => (isOffered ? [item] : []));
