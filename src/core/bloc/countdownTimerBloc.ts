import { Deadline } from '../deadline.ts';
import { appLogger } from '../log.ts';
import { BlocState, HoldingBloc } from './blocBase.ts';

const tick = 100;

export class CountdownTick extends BlocState {
  constructor(
    /** The part of the time that is left, from 1 down to 0. */
    readonly fraction: number,
    readonly milliseconds: number,
  ) {
    super();
  }
}

/** Little time is left. */
export class CountdownEnding extends CountdownTick {}
export class CountdownFinished extends CountdownTick {}

/**
 * How long a code or a question of the bank stays valid. Each state is computed from the clocks, so that a pause
 * in the background does not stretch the time.
 */
export class CountdownTimerBloc extends HoldingBloc<CountdownTick> {
  private readonly deadline: Deadline;

  /**
   * `start` and `end` are the bank's times in milliseconds; `clockOffset` is what the phone's clock lacked to the
   * bank's when they came; `warning` is the time left from which on the end is near. Without an end, `Infinity`, there
   * is nothing to count and no state.
   */
  constructor(
    private readonly start: number,
    private readonly end: number,
    clockOffset: number,
    private readonly warning = 0,
  ) {
    super();
    if (end <= start) throw new Error(`timeWindow cannot be 0 or less: ${start} to ${end}`);
    this.deadline = new Deadline(end - Date.now() - clockOffset);
    if (end === Number.POSITIVE_INFINITY || !this.update()) return;
    const timer = setInterval(() => {
      if (!this.update()) clearInterval(timer);
    }, tick);
    this.owns(() => clearInterval(timer));
  }

  /** False once the time is over. */
  private update(): boolean {
    const timeLeft = Math.max(0, this.deadline.timeLeft);
    const fraction = timeLeft / (this.end - this.start);
    if (timeLeft === 0) {
      appLogger().info(`Timer tick from ${this.start} ms to ${this.end} ms has finished.`);
      this.addState(new CountdownFinished(fraction, timeLeft));
      return false;
    }
    const State = timeLeft <= this.warning ? CountdownEnding : CountdownTick;
    this.addState(new State(fraction, timeLeft));
    return true;
  }
}

/** Times of the bank in milliseconds. */
interface BankTimes {
  start: number | null;
  end: number | null;
  /** The bank's clock when it told `start` and `end`. */
  now: number | null;
}

/**
 * Counts down to the end that the bank has just told. Without the bank's clock the phone's counts. Without an end the
 * bank alone decides when the time is over; an end before the start means that it is over already.
 */
export function countdownOf({ start, end, now }: BankTimes, warning?: number): CountdownTimerBloc {
  const answered = now || Date.now();
  const begin = start || answered;
  const last = end || Number.POSITIVE_INFINITY;
  if (last <= begin) return new CountdownTimerBloc(0, 1, 0);
  return new CountdownTimerBloc(begin, last, answered - Date.now(), warning);
}
