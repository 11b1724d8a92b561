import { type CallOptions, type Host, HostError, type HostValues } from './host.ts';

type Listener = (data: unknown) => unknown;

/** Who listens to the events of the phone. */
export class Listeners {
  private entries: { event: string; listener: Listener }[] = [];

  on(event: string, listener: Listener): () => void {
    const entry = { event, listener };
    this.entries = [...this.entries, entry];
    return () => {
      this.entries = this.entries.filter((other) => other !== entry);
    };
  }

  tell(event: string, data: unknown): void {
    for (const entry of this.of(event)) {
      try {
        entry.listener(data);
      } catch (error) {
        report(error);
      }
    }
  }

  /** The first answer that a listener gives; `false` when nobody has one. */
  async ask(event: string, data: unknown): Promise<unknown> {
    for (const entry of this.of(event)) {
      try {
        const said = await entry.listener(data);
        if (said !== undefined) return said;
      } catch (error) {
        report(error);
      }
    }
    return false;
  }

  private of(event: string) {
    return this.entries.filter((entry) => entry.event === event);
  }
}

/** A listener's fault is an uncaught error of the page; the other listeners still hear the event. */
function report(error: unknown): void {
  queueMicrotask(() => {
    throw error;
  });
}

interface Frame {
  id?: number;
  part?: unknown;
  result?: unknown;
  error?: { code: string; message: string };
  event?: string;
  data?: unknown;
  ask?: number;
}

interface Pending {
  onPart: (part: unknown) => void;
  resolve: (result: unknown) => void;
  reject: (error: unknown) => void;
  /** Ends the call on this side, and tells the host that nobody waits any more. */
  giveUp: (error: unknown) => void;
}

const reconnectPause = 1000;

/**
 * Connects the page with the host that served it.
 * @param address the page's own address, with the key behind "#"
 */
export async function connectHost(address: string): Promise<Host> {
  const { protocol, host, hash } = new URL(address);
  const scheme = protocol === 'https:' ? 'wss' : 'ws';
  const socketHost = new SocketHost(`${scheme}://${host}/host?key=${hash.slice(1)}`);
  await socketHost.connect();
  return socketHost;
}

class SocketHost implements Host {
  private readonly listeners = new Listeners();
  private readonly pending = new Map<number, Pending>();
  private socket: Promise<WebSocket> | null = null;
  private lastId = 0;
  /** Calls that the host forgets with the socket, such as "tell me of messages". */
  private readonly lasting = new Map<string, () => Promise<unknown>>();

  constructor(private readonly address: string) {
    this.listeners.on('sensor', (page) => openSensor(String(page)));
  }

  on(event: string, listener: Listener): () => void {
    return this.listeners.on(event, listener);
  }

  async call(channel: string, method: string, args: HostValues = {}, options: CallOptions = {}) {
    const { signal, lasting, onPart = () => {} } = options;
    if (lasting) this.lasting.set(channel, () => this.call(channel, method, args));
    const cancelled = new HostError('cancelled', 'The call was cancelled.');
    if (signal?.aborted) throw cancelled;
    const socket = await this.connect();
    if (signal?.aborted) throw cancelled;
    this.lastId += 1;
    const id = this.lastId;
    const cancel = () => this.pending.get(id)?.giveUp(cancelled);
    try {
      return await new Promise<unknown>((resolve, reject) => {
        const giveUp = (error: unknown) => {
          socket.send(JSON.stringify({ id, cancel: true }));
          reject(error);
        };
        this.pending.set(id, { onPart, resolve, reject, giveUp });
        signal?.addEventListener('abort', cancel);
        socket.send(JSON.stringify({ id, channel, method, args }));
      });
    } finally {
      this.pending.delete(id);
      signal?.removeEventListener('abort', cancel);
    }
  }

  /** The open socket; a closed one is opened again. */
  connect(): Promise<WebSocket> {
    this.socket ??= new Promise((resolve, reject) => {
      const socket = new WebSocket(this.address);
      socket.binaryType = 'arraybuffer';
      socket.onopen = () => resolve(socket);
      socket.onmessage = ({ data }) => this.receive(data, socket);
      socket.onclose = () => {
        this.socket = null;
        reject(new HostError('connection', 'The host cannot be reached.'));
        // What these calls asked for may have been done.
        const disconnected = new HostError('disconnected', 'The host is gone.');
        for (const call of this.pending.values()) call.reject(disconnected);
        if (this.lasting.size > 0) setTimeout(() => this.reconnect(), reconnectPause);
      };
    });
    return this.socket;
  }

  /** A phone that slept has cut the socket; the application must hear of messages again without being asked. */
  private async reconnect(): Promise<void> {
    try {
      await this.connect();
      await Promise.all([...this.lasting.values()].map((repeat) => repeat()));
    } catch {
      // The socket that did not open has closed, which leads here again.
    }
  }

  private receive(data: string | ArrayBuffer, socket: WebSocket): void {
    if (typeof data !== 'string') {
      this.takePart(new DataView(data).getUint32(0), new Uint8Array(data, 4));
      return;
    }
    const frame = JSON.parse(data) as Frame;
    if (frame.event !== undefined) this.hear(frame.event, frame, socket);
    else if (frame.id !== undefined) {
      const call = this.pending.get(frame.id);
      if (frame.error) call?.reject(new HostError(frame.error.code, frame.error.message));
      else if ('part' in frame) this.takePart(frame.id, frame.part);
      else call?.resolve(frame.result);
    }
  }

  private takePart(id: number, part: unknown): void {
    const call = this.pending.get(id);
    try {
      call?.onPart(part);
    } catch (error) {
      call?.giveUp(error);
    }
  }

  private async hear(event: string, { data, ask }: Frame, socket: WebSocket): Promise<void> {
    if (ask === undefined) this.listeners.tell(event, data);
    else {
      const result = await this.listeners.ask(event, data);
      socket.send(JSON.stringify({ answer: ask, result }));
    }
  }
}

/** A computer's fingerprint sensor is a small window of the host. */
function openSensor(page: string): void {
  const address = new URL(page, location.href);
  if (address.origin !== location.origin) return;
  // A browser may open windows only after a tap; then the next one opens it.
  if (!window.open(address, 'sensor', 'popup,width=380,height=420')) {
    window.addEventListener('click', () => openSensor(page), { once: true });
  }
}
