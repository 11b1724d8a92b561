const clocks = () => [Date.now(), performance.now()];

/**
 * When something is over: by the phone's clock, which can be set back, or by the page's own, which may stand still
 * with the phone. The one that says so first counts.
 */
export class Deadline {
  private readonly ends: readonly number[];

  /** `lifetime` from now, in milliseconds. */
  constructor(lifetime: number) {
    this.ends = clocks().map((now) => now + lifetime);
  }

  /** Below zero once it is over. */
  get timeLeft(): number {
    return Math.min(...clocks().map((now, clock) => this.ends[clock]! - now));
  }
}
