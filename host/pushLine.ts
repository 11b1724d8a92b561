import { setTimeout as sleep } from 'node:timers/promises';

export type PushMessage = Record<string, unknown>;

const pause = 1000;

/**
 * Asks the push service for what was sent to this phone, again and again until `signal` ends it. Messages are
 * numbered; the last number goes with the next question, so that none is lost or comes twice.
 */
export async function hearPushMessages(
  service: string,
  token: () => Promise<string>,
  signal: AbortSignal,
  receive: (message: PushMessage) => void,
): Promise<void> {
  let received = 0;
  while (!signal.aborted) {
    try {
      const body = JSON.stringify({ token: await token(), received });
      const answer = await fetch(service, { method: 'POST', body, signal });
      for (const message of (await answer.json()) as PushMessage[]) {
        received = Number(message.id);
        receive(message);
      }
    } catch {
      // The service is gone, or it had nothing to say for minutes.
      await sleep(pause, undefined, { signal, ref: false }).catch(() => {});
    }
  }
}
