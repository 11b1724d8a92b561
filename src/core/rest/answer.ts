import type { HttpReply } from '../../platform/http.ts';

/** The bank answered, but too late or in no readable way. */
export class AnswerError extends Error {
  override readonly name = 'AnswerError';
}

/** An answer while it arrives. What broke off keeps its reply. */
export class Answer {
  reply: HttpReply | null = null;
  private readonly decoder = new TextDecoder('utf-8', { fatal: true });
  private readonly pieces: string[] = [];

  /** Reads the next part of the answer; without `bytes` its end. */
  read(bytes?: Uint8Array): void {
    try {
      this.pieces.push(this.decoder.decode(bytes, { stream: bytes !== undefined }));
    } catch {
      throw new AnswerError('The answer is no UTF-8 text.');
    }
  }

  end(): string {
    this.read();
    return this.pieces.join('');
  }
}

/** More than any list or document of a bank needs, and what a phone's page can hold. */
const largestAnswer = 32 * 2 ** 20;

/**
 * How long to wait for an answer, and how much of it to take. Only seconds in which the page runs count: after a
 * pause in the background, the answer that came meanwhile is read before the time is up.
 */
export class AnswerLimit {
  private readonly controller = new AbortController();
  private readonly clock: ReturnType<typeof setInterval>;
  private bytesLeft = largestAnswer;

  constructor(private seconds: number) {
    this.clock = setInterval(() => {
      this.seconds -= 1;
      if (this.seconds === 0) this.cancel(new AnswerError('The answer took too long.'));
    }, 1000);
  }

  get signal(): AbortSignal {
    return this.controller.signal;
  }

  /** Counts each part that arrives. */
  count({ length }: Uint8Array): void {
    this.bytesLeft -= length;
    if (this.bytesLeft < 0) throw new AnswerError('The answer is too large.');
  }

  stop(): void {
    clearInterval(this.clock);
  }

  cancel(reason?: Error): void {
    this.stop();
    this.controller.abort(reason);
  }
}
