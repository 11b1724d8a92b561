import { checkSession } from '../../api/login.ts';
import { BlocState, HoldingBloc } from '../bloc/blocBase.ts';
import { Deadline } from '../deadline.ts';
import { appLogger } from '../log.ts';
import { send } from '../rest/send.ts';
import { withRetries } from '../timing.ts';

export abstract class SessionCounterState extends BlocState {}
export class SessionTickState extends SessionCounterState {}
/** `warningSeconds` are left, or fewer. */
export class SessionWarningState extends SessionCounterState {}
export class SessionEndedState extends SessionCounterState {}
export class SessionCheckState extends SessionCounterState {}

const sessionLength = 300_000;
const keepAlivePeriod = 270_000;
/** How long the customer is warned before his session ends. */
export const warningSeconds = 20;

/** Ends a session that nobody uses, and keeps the bank's session alive while somebody does. */
export class SessionCounter extends HoldingBloc<SessionCounterState> {
  static readonly registeredName = 'blocs_session_counter.SessionCounterBloc';
  override readonly keepAtRoot = true;
  private running = false;
  private deadline: Deadline | null = null;
  private keepAlive?: ReturnType<typeof setInterval>;
  private countdown?: ReturnType<typeof setInterval>;

  start(): void {
    if (this.running) throw new Error('Session counter already started.');
    this.running = true;
    this.keepAlive = setInterval(() => {
      this.keepSession();
      this.addState(new SessionCheckState());
    }, keepAlivePeriod);
    this.resetDeadline();
    this.countdown = setInterval(() => this.tick(), 1000);
  }

  stop(): void {
    clearInterval(this.keepAlive);
    clearInterval(this.countdown);
    this.running = false;
  }

  /** What a login and a return to the application do, whether or not the counter runs. */
  restart(): void {
    this.stop();
    this.start();
  }

  /** The customer did something: the session lasts another 300 seconds. */
  registerActivity(): void {
    // A tap that comes too late, but before the counter has noticed, is not the customer's any more.
    if (this.running && this.timeLeft >= 0) this.resetDeadline();
  }

  /** Whether the session ended while the application could not count. */
  checkNow(): boolean {
    const ended = this.timeLeft < 0;
    if (ended) this.end();
    else this.keepSession();
    return ended;
  }

  override dispose(): void {
    super.dispose();
    this.stop();
  }

  private get timeLeft(): number {
    return this.deadline?.timeLeft ?? Number.NEGATIVE_INFINITY;
  }

  private resetDeadline(): void {
    this.deadline = new Deadline(sessionLength);
    this.addState(new SessionTickState());
  }

  private tick(): void {
    this.addState(new SessionTickState());
    const secondsLeft = Math.trunc(this.timeLeft / 1000);
    if (secondsLeft > warningSeconds) return;
    appLogger().info('Session close end.');
    this.addState(new SessionWarningState());
    if (secondsLeft > 0) return;
    clearInterval(this.countdown);
    this.end();
  }

  private end(): void {
    appLogger().info('Session end.');
    this.addState(new SessionEndedState());
  }

  /**
   * The answer does not matter: a refusal ends the session through the error hook. Without one the bank may not know
   * that the customer is there, and ends the session before the next check.
   */
  private keepSession(): void {
    appLogger().info('Session check.');
    withRetries(() => send(checkSession()), { pauses: [5000, 10_000], isWanted: () => this.running }).catch(
      (error) => appLogger().warning('Unable session check.', error),
    );
  }
}
