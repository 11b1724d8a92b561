import { BlocState, HoldingBloc } from './blocBase.ts';

export abstract class SendState extends BlocState {}
export class SendingState extends SendState {}
export class SentState extends SendState {}

export class SendFailedState extends SendState {
  constructor(readonly message: string) {
    super();
  }
}

/** Sends something that needs no signature: an answer, a message. While that lasts, a second start does nothing. */
export abstract class SendingBloc extends HoldingBloc<SendState> {
  protected sendOnce(operation: string, run: () => Promise<void>): Promise<void> {
    return this.once(operation, async () => {
      this.addState(new SendingState());
      try {
        await run();
        this.addState(new SentState());
      } catch (error) {
        this.logFailure(operation, error);
        this.addState(new SendFailedState(this.errorMessage(error)));
      }
    });
  }
}
