import type { Page } from './channel.ts';

/** Keeps what happened while no page listened, such as the message whose tap started the application. */
export class Mailbox {
  private waiting: unknown[] = [];
  private readonly listening = new Set<Page>();

  constructor(private readonly event: string) {}

  deliver(message: unknown): void {
    if (this.listening.size === 0) this.waiting.push(message);
    for (const page of this.listening) page.tell(this.event, message);
  }

  open(page: Page): void {
    this.listening.add(page);
    for (const message of this.waiting.splice(0)) page.tell(this.event, message);
  }

  leave(page: Page): void {
    this.listening.delete(page);
  }
}
