import { BlocState } from '../../core/bloc/blocBase.ts';
import type { CountdownTimerBloc } from '../../core/bloc/countdownTimerBloc.ts';
import type { BlikCode, BlikTransaction } from '../../models/blik.ts';
import type { SigningBloc } from '../signing/signingBloc.ts';

export abstract class BlikState extends BlocState {}
export class BlikLoadingState extends BlikState {}

export class BlikCodeState extends BlikState {
  constructor(
    readonly code: BlikCode,
    readonly countdown: CountdownTimerBloc,
  ) {
    super();
  }
}

/** There is no code, or no payment to show. */
export class BlikErrorState extends BlikState {
  constructor(
    readonly message: string,
    /** The id of a payment that may still wait for the customer: it can be loaded again. */
    readonly paymentId: string | null = null,
  ) {
    super();
  }
}

/** A shop has used the code: the customer decides. */
export class BlikToConfirmState extends BlikState {
  constructor(
    readonly payment: BlikTransaction,
    readonly signing: SigningBloc,
    readonly countdown: CountdownTimerBloc,
    /** The customer has confirmed the payment before, and nobody knows the outcome. */
    readonly isInDoubt: boolean,
  ) {
    super();
  }
}

/** The payment's status tells how it ended. Where the status is not final, nobody knows. */
export class BlikFinishedState extends BlikState {
  constructor(readonly payment: BlikTransaction) {
    super();
  }
}
