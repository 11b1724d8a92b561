import { onTestFinished, vi } from 'vitest';
import { host, installHost } from '../src/platform/host.ts';

const { setTimeout: later } = globalThis;
const { subtle } = crypto;
const digest = subtle.digest.bind(subtle);

/**
 * From now on phone, bank and application share a clock that moves only here, and stands still as long as the
 * application waits for one of them or signs a request.
 */
export class FastTime {
  private waiting = 0;

  constructor() {
    const original = host();
    installHost({
      on: original.on.bind(original),
      call: (...args) => {
        const answer = original.call(...args);
        // The bank answers an event stream only when it has something to tell.
        const isStream = String(args[2]?.url).includes('/events/');
        return isStream ? answer : this.standStill(answer);
      },
    });
    // The application signs what it sends, which takes its time, too.
    subtle.digest = (...args) => this.standStill(digest(...args));
    const toFake = [
      'setTimeout',
      'clearTimeout',
      'setInterval',
      'clearInterval',
      'Date',
      'performance',
    ] as const;
    vi.useFakeTimers({ toFake: [...toFake], now: Date.now() });
  }

  /** Time is fast for the rest of the test that runs. */
  static untilTestEnds(): FastTime {
    const time = new FastTime();
    onTestFinished(() => time.stop());
    return time;
  }

  /** Lets time fly until `result` is there. */
  async until<T>(result: Promise<T>): Promise<T> {
    let isOver = false;
    const end = () => {
      isOver = true;
    };
    result.then(end, end);
    while (!isOver) await this.step();
    return result;
  }

  async pass(seconds: number): Promise<void> {
    const end = Date.now() + seconds * 1000;
    while (Date.now() < end) await this.step();
  }

  stop(): void {
    vi.useRealTimers();
    subtle.digest = digest;
  }

  private async standStill<T>(answer: Promise<T>): Promise<T> {
    this.waiting++;
    try {
      return await answer;
    } finally {
      this.waiting--;
    }
  }

  private async step(): Promise<void> {
    await new Promise((resolve) => later(resolve, 1));
    if (this.waiting === 0) vi.advanceTimersByTime(1000);
  }
}
