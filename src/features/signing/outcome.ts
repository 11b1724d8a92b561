/** What became of a step whose answer got lost. */
export interface Outcome {
  /** While it is unknown, the bank may still carry the step out. */
  readonly is: 'carriedOut' | 'refused' | 'unknown';
  /** Why the bank refused it. */
  readonly reason?: string | null;
}

export const carriedOut: Outcome = { is: 'carriedOut' };
export const unknown: Outcome = { is: 'unknown' };
