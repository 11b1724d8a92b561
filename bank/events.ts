/*
 * Turns events into server-sent event text and writes them to open HTTP responses. `open`
 * registers a stream under its owner, `send` encodes an event once and queues it on the matching
 * streams, and a timer sends a ping to all of them until `close` stops it.
 */
import { encode } from './json.ts';

export interface BankEvent {
  event: string;
  /** Written as JSON when it is no text. */
  data?: unknown;
  id?: string;
}

const pingMs = 20_000;

const eventText = ({ id, event, data }: BankEvent): string => {
  const text = typeof data === 'string' ? data : data === undefined ? undefined : encode(data);
  // A line break would end the field, so each line of the text gets its own `data:`. Without data
  // there is no such line.
  const lines = text?.split('\n').map((line) => `data: ${line}`) ?? [];
  // The two empty strings at the end give the blank line that closes an event.
  return [...(id ? [`id: ${id}`] : []), `event: ${event}`, ...lines, '', ''].join('\n');
};

/** The open event streams; each has an owner, so that one customer's events reach nobody else. */
export class EventHub {
  private readonly streams = new Map<ReadableStreamDefaultController<Uint8Array>, string>();
  private readonly encoder = new TextEncoder();
  /**
   * `unref` keeps the timer from holding the process open.
   */
  private readonly pings = setInterval(() => this.send({ event: 'PING' }), pingMs).unref();

  get size(): number {
    return this.streams.size;
  }

  open(owner: string): Response {
    // Set in `start`, which runs while the stream is constructed, so `cancel` finds it.
    let own: ReadableStreamDefaultController<Uint8Array>;
    const body = new ReadableStream<Uint8Array>({
      start: (controller) => {
        own = controller;
        this.streams.set(controller, owner);
        controller.enqueue(this.encoder.encode(eventText({ event: 'PING' })));
      },
      cancel: () => {
        this.streams.delete(own);
      },
    });
    return new Response(body, {
      headers: { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' },
    });
  }

  /**
   * Without an owner the event goes to every open stream.
   */
  send(event: BankEvent, owner?: string): void {
    const bytes = this.encoder.encode(eventText(event));
    for (const [stream, streamOwner] of this.streams)
      if (owner === undefined || owner === streamOwner) stream.enqueue(bytes);
  }

  close(): void {
    clearInterval(this.pings);
    for (const stream of this.streams.keys()) stream.close();
    this.streams.clear();
  }
}
