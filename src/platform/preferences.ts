import { host } from './host.ts';

const call = (method: string, args = {}) => host().call('preferences', method, args);

/** Texts that the phone keeps between two starts. */
export const preferences = {
  read: (key: string) => call('read', { key }) as Promise<string | null>,
  write: async (key: string, value: string) => (await call('write', { key, value })) === true,
  remove: async (key: string) => (await call('remove', { key })) === true,
  clear: async () => (await call('clear')) === true,
};
