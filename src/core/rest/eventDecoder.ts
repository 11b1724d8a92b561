/** One event that the bank sent on an open connection. */
export class RestEvent {
  constructor(
    readonly id: string | null = null,
    readonly event: string | null = null,
    readonly data: string | null = null,
  ) {}

  toString(): string {
    return `RestEvent: Id: ${this.id}, Event: ${this.event}, Data: ${this.data}`;
  }
}

/** Reads events from bytes that may be cut anywhere, also within a letter or a line end. */
export class RestEventDecoder {
  private readonly decoder = new TextDecoder('utf-8', { fatal: true });
  /** The last line so far. */
  private rest = '';
  private endedWithReturn = false;
  private id: string | null = null;
  private event: string | null = null;
  private data: string[] = [];

  decode(bytes: Uint8Array): RestEvent[] {
    let text = this.decoder.decode(bytes, { stream: true });
    if (text === '') return [];
    if (this.endedWithReturn && text.startsWith('\n')) text = text.slice(1);
    this.endedWithReturn = text.endsWith('\r');
    const lines = text.split(/\r\n|\n|\r/);
    lines[0] = this.rest + lines[0];
    this.rest = lines.pop()!;
    return lines.flatMap((line) => (line === '' ? this.finish() : this.read(line)));
  }

  private read(line: string): [] {
    const colon = line.indexOf(':');
    const name = colon < 0 ? line : line.slice(0, colon);
    const value = colon < 0 ? '' : line.slice(line[colon + 1] === ' ' ? colon + 2 : colon + 1);
    if (name === 'id') this.id = value;
    if (name === 'event') this.event = value;
    if (name === 'data') this.data.push(value);
    return [];
  }

  private finish(): RestEvent {
    const event = new RestEvent(this.id, this.event, this.data.length ? this.data.join('\n') : null);
    this.id = null;
    this.event = null;
    this.data = [];
    return event;
  }
}
