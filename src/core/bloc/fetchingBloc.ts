import { filter, type Observable } from 'rxjs';
import { appContext } from '../appContext.ts';
import { Deadline } from '../deadline.ts';
import { appLogger } from '../log.ts';
import { RestResponse } from '../rest/restResponse.ts';
import { failureLife, withRetries } from '../timing.ts';
import { ValueBloc } from './loadingBloc.ts';
import { FailedState, LoadingState, type LoadState } from './loadState.ts';

interface FetchingOptions {
  /** For the log. */
  subject: string;
  /** Milliseconds before the second try, the third … */
  pauses?: readonly number[];
}

/**
 * Keeps one answer of the bank that many features need. Every session asks for it anew, and again for as long as
 * somebody lacks it.
 */
export abstract class FetchingBloc<T> extends ValueBloc<T> {
  private hasAnswer = false;
  private failures = 0;
  private failure: { readonly error: unknown; readonly life: Deadline } | null = null;
  private newestFetch: Promise<void> | null = null;
  private readonly end = new Promise<void>((resolve) => this.owns(resolve));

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

  /** False as long as `current` is only what it begins with. */
  get isTold(): boolean {
    return this.hasAnswer;
  }

  /** Each end of a load from now on. */
  get settled(): Observable<LoadState<T>> {
    const held = this.currentState;
    return this.stateStream.pipe(filter((state) => state !== held && !(state instanceof LoadingState)));
  }

  /** A second call takes the place of the first: all who wait get its answer. */
  load(): Promise<void> {
    this.addState(new LoadingState());
    return this.fetchNewest(false);
  }

  /** What a retry does elsewhere, where this is a part of what failed. */
  loadIfFailed(): void {
    if (this.currentState instanceof FailedState) void this.load();
  }

  /**
   * For whoever needs the value, as often as he likes: asks for what the bank has not told, and waits for the end.
   * What failed stays in sight meanwhile.
   */
  async ask(): Promise<void> {
    // A page that is about to go with the session may still be drawn anew.
    if (this.isClosed || !appContext().loggedIn) return;
    if (!this.currentState) void this.load();
    else if (!this.newestFetch && this.failure && this.failure.life.timeLeft <= 0)
      void this.fetchNewest(true);
    while (this.newestFetch && !this.isClosed) await Promise.race([this.newestFetch, this.end]);
  }

  /** Waits for the newest answer. After a failure that is what was known before; it fails when nothing was. */
  async latest(): Promise<T> {
    await this.ask();
    if (this.isTold) return this.answer;
    throw (!this.isClosed && this.failure?.error) || new RestResponse({ isCancelled: true });
  }

  /** The same without waiting for a newer answer than the one that is there. */
  async known(): Promise<T> {
    return this.isTold ? this.answer : this.latest();
  }

  /** `isQuiet`: the customer does not wait for it, or may have gone on to something else. */
  protected abstract fetch(isQuiet: boolean): Promise<T>;

  private fetchNewest(isQuiet: boolean): Promise<void> {
    const { subject, pauses = [2000, 4000] } = this.options;
    const run = this.refreshValue(async (isNewest) => {
      const answer = await withRetries((attempt) => this.fetch(isQuiet || attempt > 1), {
        // Three tries are for the session: a customer who asks again later hears at once how it went.
        pauses: pauses.slice(this.failures),
        isWanted: isNewest,
        onFailure: (_, error) => {
          if (isNewest()) this.failures++;
          this.failure = { error, life: new Deadline(failureLife) };
          appLogger().warning(
            `Error while fetch ${subject}, numberOfTry: ${this.failures}, maxNumberOfTry: ${pauses.length + 1}`,
            error,
          );
        },
      });
      if (isNewest()) {
        this.answer = answer;
        this.hasAnswer = true;
        this.failure = null;
      }
      return answer;
    }).finally(() => {
      if (this.newestFetch === run) this.newestFetch = null;
    });
    this.newestFetch = run;
    return run;
  }
}
