import { lookup } from 'node:dns/promises';
import { HostError } from '../../src/platform/host.ts';
import { type Channel, method } from '../channel.ts';

export const dns: Channel = {
  lookup: method({ host: 'text' }, async ({ host }) => {
    try {
      const found = await lookup(host, { all: true });
      return found.map(({ address }) => address);
    } catch {
      throw new HostError('not-found', 'No address found.');
    }
  }),
};
