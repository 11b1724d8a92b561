import { randomBytes } from 'node:crypto';
import { type Channel, method } from '../channel.ts';
import type { KeptTexts } from '../keptTexts.ts';
import type { Mailbox } from '../mailbox.ts';

export function push(messages: Mailbox, topics: Set<string>, own: KeptTexts): Channel {
  return {
    configure: method({}, (_, call) => messages.open(call.page)),
    // A computer shows no notices that would need a permission.
    requestPermissions: method({}, () => null),
    getToken: method({}, () => own.readOrMake('pushToken', () => randomBytes(96).toString('base64url'))),
    subscribe: method({ topic: 'text' }, ({ topic }) => void topics.add(topic)),
    unsubscribe: method({ topic: 'text' }, ({ topic }) => void topics.delete(topic)),
  };
}
