import { filter, firstValueFrom, map } from 'rxjs';
import { appLogger } from '../log.ts';
import { withRetries } from '../timing.ts';
import { BlocState, HoldingBloc } from './blocBase.ts';

export abstract class FetchState extends BlocState {}
export class FetchingState extends FetchState {}
export class FetchedState extends FetchState {}

export class FetchFailedState extends FetchState {
  constructor(readonly message: string) {
    super();
  }
}

const pauses = [2000, 4000];
const maxTries = pauses.length + 1;

/** Keeps one answer of the bank that many features need. Every session fetches it anew. */
export abstract class FetchingBloc<T> extends HoldingBloc<FetchState> {
  private tries = 0;

  constructor(
    private answer: T,
    /** For the log. */
    private readonly subject: string,
  ) {
    super();
  }

  /** What the bank told last. */
  get current(): T {
    return this.answer;
  }

  /** While one load runs, another one does nothing. */
  load(): Promise<void> {
    return this.once('load', async () => {
      this.addState(new FetchingState());
      const run = () => {
        this.tries++;
        return this.fetch();
      };
      try {
        this.answer = await withRetries(run, {
          // Three tries are for the session: a customer who asks again later hears at once how it went.
          pauses: pauses.slice(this.tries),
          isWanted: () => !this.isClosed,
          onFailure: (_, error) =>
            appLogger().warning(
              `Error while fetch ${this.subject}, numberOfTry: ${this.tries}, maxNumberOfTry: ${maxTries}`,
              error,
            ),
        });
        this.addState(new FetchedState());
      } catch (error) {
        this.addState(new FetchFailedState(this.errorMessage(error)));
      }
    });
  }

  /** Waits for the bank's answer, or for the last of the failures: then it is what was known before. */
  latest(): Promise<T> {
    const settled = this.stateStream.pipe(
      filter((state) => !(state instanceof FetchingState)),
      map(() => this.answer),
    );
    return firstValueFrom(settled, { defaultValue: this.answer });
  }

  protected abstract fetch(): Promise<T>;
}
