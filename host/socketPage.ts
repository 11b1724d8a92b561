import type { RawData, WebSocket } from 'ws';
import { HostError } from '../src/platform/host.ts';
import type { Page } from './channel.ts';
import type { Phone } from './phone.ts';

/** The page behind one socket. Its calls end with the socket. */
export class SocketPage implements Page {
  private readonly calls = new Map<number, AbortController>();
  private readonly questions = new Map<number, (answer: unknown) => void>();
  private lastQuestion = 0;

  constructor(
    private readonly socket: WebSocket,
    private readonly phone: Phone,
  ) {
    phone.enter(this);
    socket.on('message', (data, binary) => this.receive(data, binary));
    // Always followed by "close".
    socket.on('error', () => {});
    socket.on('close', () => {
      phone.leave(this);
      for (const call of this.calls.values()) call.abort();
      for (const answer of this.questions.values()) answer(false);
    });
  }

  tell(event: string, data: unknown): void {
    this.send({ event, data });
  }

  ask(event: string): Promise<unknown> {
    if (this.socket.readyState !== this.socket.OPEN) return Promise.resolve(false);
    this.lastQuestion += 1;
    const ask = this.lastQuestion;
    return new Promise((resolve) => {
      this.questions.set(ask, resolve);
      this.send({ event, ask });
    });
  }

  close(): void {
    this.socket.terminate();
  }

  /** Done when the bytes are on their way, or when there is nobody left to take them. */
  private send(frame: object | Buffer): Promise<void> {
    return new Promise((resolve) => {
      this.socket.send(frame instanceof Buffer ? frame : JSON.stringify(frame), () => resolve());
    });
  }

  private receive(data: RawData, binary: boolean): void {
    const frame = binary ? null : parse(data.toString());
    if (frame && isId(frame.answer)) {
      this.questions.get(frame.answer)?.(frame.result);
      this.questions.delete(frame.answer);
    } else if (frame && isId(frame.id) && frame.cancel === true) {
      this.calls.get(frame.id)?.abort();
    } else if (frame && isId(frame.id) && !this.calls.has(frame.id)) {
      this.run(frame.id, frame);
    } else {
      // Without a usable id nothing can be answered, and a call must not wait for ever.
      this.socket.close(1002, 'Not a frame of the host.');
    }
  }

  private async run(id: number, frame: Record<string, unknown>): Promise<void> {
    const call = new AbortController();
    this.calls.set(id, call);
    const part = async (value: unknown) => {
      if (!call.signal.aborted)
        await this.send(value instanceof Uint8Array ? bytesOf(id, value) : { id, part: value });
    };
    let end: object;
    try {
      const { channel, method, args = {} } = frame;
      if (typeof channel !== 'string' || typeof method !== 'string' || typeof args !== 'object' || !args)
        throw new HostError('invalid', 'A call has the texts "channel" and "method" and the object "args".');
      const context = { page: this, signal: call.signal, part };
      end = { result: await this.phone.run(channel, method, { ...args }, context) };
    } catch (error) {
      const { code, message } = error as HostError;
      end = { error: { code, message } };
    }
    this.calls.delete(id);
    this.send({ id, ...end });
  }
}

const isId = (id: unknown): id is number => Number.isInteger(id) && Number(id) >= 0 && Number(id) < 2 ** 32;

function bytesOf(id: number, bytes: Uint8Array): Buffer {
  const frame = Buffer.allocUnsafe(4 + bytes.length);
  frame.writeUInt32BE(id);
  frame.set(bytes, 4);
  return frame;
}

function parse(text: string): Record<string, unknown> | null {
  try {
    const frame: unknown = JSON.parse(text);
    return typeof frame === 'object' ? (frame as Record<string, unknown> | null) : null;
  } catch {
    return null;
  }
}
