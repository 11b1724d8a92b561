import { host } from './host.ts';

export interface HttpRequest {
  method: string;
  url: string;
  /** Sent just so, in this order. */
  headers: readonly (readonly [name: string, value: string])[];
  body?: string;
  /** The one certificate that is trusted, as PEM text; without it the platform's own are. */
  certificate?: string;
  /** Milliseconds until the connection must stand. */
  connectTimeout: number;
}

/** How a server answered, without the body. */
export class HttpReply {
  constructor(
    readonly status: number,
    readonly reason: string,
    readonly headers: readonly (readonly [name: string, value: string])[],
  ) {}

  /** The first value of a header, whatever the case of its name. */
  header(name: string): string | undefined {
    return this.headers.find(([other]) => other.toLowerCase() === name.toLowerCase())?.[1];
  }

  toString(): string {
    return `${this.status} ${this.reason}`;
  }
}

export interface HttpListener {
  onReply: (reply: HttpReply) => void;
  onBytes: (bytes: Uint8Array) => void;
  /** Ends the exchange; it then fails with the signal's reason. */
  signal?: AbortSignal;
}

/**
 * One exchange over a connection of its own. It ends when the answer arrived whole; anything less fails. A
 * listener that throws ends it with its error.
 */
export async function sendHttp(request: HttpRequest, listener: HttpListener): Promise<void> {
  const { onReply, onBytes, signal } = listener;
  const onPart = (part: unknown) => {
    if (part instanceof Uint8Array) return onBytes(part);
    const { status, reason, headers } = part as HttpReply;
    onReply(new HttpReply(status, reason, headers));
  };
  try {
    await host().call('http', 'send', { ...request }, { onPart, signal });
  } catch (error) {
    throw signal?.aborted ? signal.reason : error;
  }
}
