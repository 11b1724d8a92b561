import type { Colour } from '../theme/colour.ts';

/** How something has ended that the customer waited for; "waiting": his part is done, and more has to follow. */
export type ResultMark = 'done' | 'waiting' | 'failed' | 'unknown';

/** White words can be read on each. */
export const resultColours: Readonly<Record<ResultMark, Colour>> = {
  done: 'badge-background',
  waiting: 'badge-background',
  failed: 'failure-background',
  unknown: 'tooltip-background',
};
