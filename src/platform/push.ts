import { host } from './host.ts';

/** How a message came: it started the application, brought it back, or arrived while it was open. */
export type PushEvent = 'onLaunch' | 'onResume' | 'onMessage';
export type PushMessage = Record<string, unknown>;
export type PushHandlers = Partial<Record<PushEvent, (message: PushMessage) => void>>;

let stopListening = () => {};

const call = (method: string, args = {}) => host().call('push', method, args);

/** The phone's push messaging client. */
export const pushClient = {
  /** From now on messages reach the handlers, those that waited first. */
  async configure(handlers: PushHandlers): Promise<void> {
    stopListening();
    stopListening = host().on('push', (data) => {
      const { event, message } = (data ?? {}) as { event?: PushEvent; message?: PushMessage };
      if (event && message) handlers[event]?.(message);
    });
    await call('configure');
  },
  requestPermissions: async () => void (await call('requestPermissions')),
  getToken: () => call('getToken') as Promise<string | null>,
  subscribe: async (topic: string) => void (await call('subscribe', { topic })),
  unsubscribe: async (topic: string) => void (await call('unsubscribe', { topic })),
};
