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
