import type { RestRequest } from '../../api/restRequest.ts';
import type { AuthorizationKey, OperationAuthorization } from '../../api/signing.ts';

/** Something that the bank changes for the customer once he has confirmed it. */
export interface Change {
  /** What it changes. The bank is at work on one change of it at a time. */
  readonly of: string;
  /** What the customer wants. While nobody knows the outcome, the same again is the same change. */
  readonly to: string;
  /** Asks the bank for it. `held` is what an earlier change came to, where its answer had got lost. */
  readonly request: (held: string | null) => Promise<RestRequest<Opened>> | RestRequest<Opened>;
  /** Whether the bank has it now. Missing where the bank does not tell. */
  readonly holds?: () => Promise<boolean>;
  /** What the customer reads when his session ends meanwhile, where the settings do not show what holds. */
  readonly doubtAfterSession?: string;
  /** Its answer had got lost, and now it turns out that the bank has carried it out. */
  readonly onCarriedOut?: () => void;
  /** Ends it, where the bank's answer holds more than its verdict. */
  readonly finish?: (authorization: AuthorizationKey, response: string | null) => Promise<unknown>;
}

interface Opened {
  readonly authorization: OperationAuthorization | null;
}

/** Has a change confirmed. Answers false when the customer does not; fails when the bank refuses. */
export type Confirm = (change: Change) => Promise<boolean>;

export const changeDoubt = 'Nie wiemy, czy bank zapisał zmianę. Spróbuj ponownie.';

/** The bank may have done what the customer confirmed, or may still do it: its answer got lost. */
export class LostAnswerError extends Error {
  constructor(message = changeDoubt) {
    super(message);
  }
}
