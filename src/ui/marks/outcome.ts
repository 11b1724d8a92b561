import type { Colour } from '../theme/colour.ts';

/** How something has ended that the customer waited for. */
export type Outcome = 'done' | 'failed' | 'unknown';

/** White words can be read on each. */
export const outcomeColours: Readonly<Record<Outcome, Colour>> = {
  done: 'badge-background',
  failed: 'failure-background',
  unknown: 'tooltip-background',
};
