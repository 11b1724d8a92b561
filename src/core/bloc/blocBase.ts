import { asapScheduler, type Observable, observeOn, ReplaySubject, Subject } from 'rxjs';
import { HostError } from '../../platform/host.ts';
import { JsonError } from '../../registry/json.ts';
import { appLogger } from '../log.ts';
import { AnswerError } from '../rest/answer.ts';
import { RestResponse } from '../rest/restResponse.ts';
import { AppError } from '../start/appErrors.ts';
import { translate } from '../translate.ts';

/** The base of every bloc state. States are told apart by their class and never change once published. */
export abstract class BlocState {
  toString(): string {
    return `State: ${this.constructor.name}`;
  }
}

/** Errors whose messages are for the log, not for the customer. */
const technicalErrors = [
  AnswerError,
  AppError,
  DOMException,
  HostError,
  JsonError,
  RangeError,
  SyntaxError,
  TypeError,
];

/** The text that the customer reads when something failed. */
export function errorMessageOf(error: unknown, fallback = translate('error_cannot_load_element')): string {
  if (error instanceof RestResponse && error.message) return error.message;
  const isTechnical = technicalErrors.some((type) => error instanceof type);
  return error instanceof Error && error.message && !isTechnical ? error.message : fallback;
}

/** Owns one feature's state, publishes it, and ends with everything that it subscribed to. */
export abstract class BlocBase<S extends BlocState = BlocState> {
  /** True for what a logout or a change of profile leaves alive. */
  readonly keepAtRoot: boolean = false;
  readonly #subject: Subject<S>;
  readonly #disposers: (() => void)[] = [];
  readonly #running = new Set<string>();
  #closed = false;

  protected constructor(subject: Subject<S>) {
    this.#subject = subject;
  }

  /** Listeners hear of a state after the `addState` that published it has returned. */
  get stateStream(): Observable<S> {
    return this.#subject.pipe(observeOn(asapScheduler));
  }

  /** The streams whose states the provider logs. */
  get stateStreams(): Observable<BlocState>[] {
    return [this.stateStream];
  }

  get isClosed(): boolean {
    return this.#closed;
  }

  addState(state: S): void {
    if (this.#closed) {
      appLogger().info(`${this}: ${state}: Stream subject already closed, can't add new event state.`);
      return;
    }
    this.#subject.next(state);
  }

  errorMessage(error: unknown, fallback?: string): string {
    return errorMessageOf(error, fallback);
  }

  dispose(): void {
    if (this.#closed) return;
    this.#closed = true;
    for (const dispose of this.#disposers.splice(0)) dispose();
    this.#subject.complete();
  }

  toString(): string {
    return `Bloc: ${this.constructor.name}`;
  }

  /** Ties a subscription, a timer or another bloc to the life of this one. */
  protected owns(resource: (() => void) | { unsubscribe(): void } | { dispose(): void }): void {
    const release =
      typeof resource === 'function'
        ? resource
        : 'dispose' in resource
          ? () => resource.dispose()
          : () => resource.unsubscribe();
    if (this.#closed) release();
    else this.#disposers.push(release);
  }

  /** Runs an operation that sends something; a second start while it runs does nothing. */
  protected async once(operation: string, run: () => Promise<void>): Promise<void> {
    if (this.#running.has(operation)) return;
    this.#running.add(operation);
    try {
      await run();
    } finally {
      this.#running.delete(operation);
    }
  }

  protected logFailure(operation: string, error: unknown): void {
    appLogger().severe(`${this} Error while ${operation}():`, error);
  }
}

/** Holds its latest state and hands it to every new listener. */
export abstract class HoldingBloc<S extends BlocState = BlocState> extends BlocBase<S> {
  #state: S | null = null;

  constructor() {
    super(new ReplaySubject<S>(1));
  }

  get currentState(): S | null {
    return this.#state;
  }

  override addState(state: S): void {
    if (!this.isClosed) this.#state = state;
    super.addState(state);
  }
}

/** Hands each state to those who listen at that moment and keeps none. */
export abstract class RelayingBloc<S extends BlocState = BlocState> extends BlocBase<S> {
  constructor() {
    super(new Subject<S>());
  }
}
