import { RestErrorBody } from '../../api/restError.ts';
import { RestResponse } from '../../core/rest/restResponse.ts';

/** What became of a step whose answer got lost. */
export interface Outcome {
  /** While it is unknown, the bank may still carry the step out. */
  readonly is: 'carriedOut' | 'refused' | 'unknown';
  /** Why the bank refused it. */
  readonly reason?: string | null;
}

export const carriedOut: Outcome = { is: 'carriedOut' };
export const unknown: Outcome = { is: 'unknown' };

/** The bank's word for what has been decided or has run out. It does not tell which. */
export const isDecided = (error: unknown): boolean =>
  error instanceof RestResponse && error.data instanceof RestErrorBody && error.data.code === 260005;
