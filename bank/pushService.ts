import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';

/** A message as it reaches a phone. */
interface Delivery {
  id: number;
  notification: { title: string; body: string };
  /** What the application reads; push services carry only texts. */
  data: Record<string, string>;
}

/**
 * Stands for the push service of the phone's maker. A phone asks for what was sent to its token and is answered
 * once there is something. It tells the last message that it has; later ones it gets again.
 */
export class PushService {
  private readonly messages = new Map<string, Delivery[]>();
  private readonly asking = new Map<string, ServerResponse>();
  private readonly server = createServer((request, response) => {
    this.hear(request, response).catch(() => response.destroy());
  });

  /** Answers where phones ask. */
  async open(): Promise<string> {
    await new Promise<void>((resolve) => this.server.listen(0, '127.0.0.1', resolve));
    return `http://127.0.0.1:${(this.server.address() as AddressInfo).port}`;
  }

  deliver(token: string, message: Delivery): void {
    this.messages.set(token, [...this.waitingFor(token), message]);
    this.answer(token);
  }

  close(): void {
    this.server.close();
    this.server.closeAllConnections();
  }

  private async hear(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { token, received } = JSON.parse(await text(request)) as { token: string; received: number };
    const left = this.waitingFor(token).filter(({ id }) => id > received);
    this.messages.set(token, left);
    this.asking.set(token, response);
    this.answer(token);
  }

  private waitingFor(token: string): Delivery[] {
    return this.messages.get(token) ?? [];
  }

  private answer(token: string): void {
    const messages = this.waitingFor(token);
    if (messages.length === 0) return;
    this.asking.get(token)?.end(JSON.stringify(messages));
    this.asking.delete(token);
  }
}
