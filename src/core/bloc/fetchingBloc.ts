import { filter, firstValueFrom, map, type Observable } from 'rxjs';
import { appLogger } from '../log.ts';
import { withRetries } from '../timing.ts';
import { ValueBloc } from './loadingBloc.ts';
import { FailedState, LoadingState, type LoadState } from './loadState.ts';

interface FetchingOptions {
  /** For the log. */
  subject: string;
  /** Milliseconds before the second try, the third … */
  pauses?: readonly number[];
}

/** Keeps one answer of the bank that many features need. Every session fetches it anew. */
export abstract class FetchingBloc<T> extends ValueBloc<T> {
  private failures = 0;

  constructor(
    private answer: T,
    private readonly options: FetchingOptions,
  ) {
    super();
  }

  /** What the bank told last. */
  get current(): T {
    return this.answer;
  }

  /** Each end of a load from now on. */
  get settled(): Observable<LoadState<T>> {
    const held = this.currentState;
    return this.stateStream.pipe(filter((state) => state !== held && !(state instanceof LoadingState)));
  }

  /** A second call takes the place of the first: all who wait get its answer. */
  load(): Promise<void> {
    const { subject, pauses = [2000, 4000] } = this.options;
    return this.loadValue(async (isNewest) => {
      const answer = await withRetries((attempt) => this.fetch(attempt > 1), {
        // Three tries are for the session: a customer who asks again later hears at once how it went.
        pauses: pauses.slice(this.failures),
        isWanted: isNewest,
        onFailure: (_, error) => {
          if (isNewest()) this.failures++;
          appLogger().warning(
            `Error while fetch ${subject}, numberOfTry: ${this.failures}, maxNumberOfTry: ${pauses.length + 1}`,
            error,
          );
        },
      });
      if (isNewest()) this.answer = answer;
      return answer;
    });
  }

  /** What a retry does elsewhere, where this is a part of what failed. */
  loadIfFailed(): void {
    if (this.currentState instanceof FailedState) void this.load();
  }

  /** Waits for the bank's answer, or for the last of the failures: then it is what was known before. */
  latest(): Promise<T> {
    const settled = this.stateStream.pipe(
      filter((state) => !(state instanceof LoadingState)),
      map(() => this.answer),
    );
    return firstValueFrom(settled, { defaultValue: this.answer });
  }

  /** `isRetry`: the customer may have gone on to something else meanwhile. */
  protected abstract fetch(isRetry: boolean): Promise<T>;
}
