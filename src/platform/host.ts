/**
 * The one way out of the page. A native shell stands behind it on a phone, the software in `host/` on a
 * computer; `docs/host.md` tells how they talk.
 */
export interface Host {
  /**
   * Calls `method` of a channel and always ends: with the result, or with a `HostError`.
   * Streamed answers hand each part to `onPart` first; bytes come as `Uint8Array`.
   */
  call(channel: string, method: string, args?: HostValues, options?: CallOptions): Promise<unknown>;

  /** Listens to an event of the phone. What a listener returns is the answer to a question such as the back key. */
  on(event: string, listener: (data: unknown) => unknown): () => void;
}

export type HostValues = Record<string, unknown>;

export interface CallOptions {
  onPart?: (part: unknown) => void;
  signal?: AbortSignal;
}

/** A call that the host refused or could not finish. `code` is the channel's own word for the reason. */
export class HostError extends Error {
  override readonly name = 'HostError';

  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}

let current: Host | null = null;

export function installHost(host: Host): void {
  current = host;
}

export function host(): Host {
  if (!current) throw new HostError('no-host', 'No host installed.');
  return current;
}
