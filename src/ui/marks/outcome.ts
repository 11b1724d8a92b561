import type { Colour } from '../theme/colour.ts';

/** How something has ended that the customer waited for; "waiting": his part is done, and more has to follow. */
export type Outcome = 'done' | 'waiting' | 'failed' | 'unknown';

/** White words can be read on each. */
export const outcomeColours: Readonly<Record<Outcome, Colour>> = {
  done: 'badge-background',
  waiting: 'badge-background',
  failed: 'failure-background',
  unknown: 'tooltip-background',
};
