import { type Channel, method } from '../channel.ts';
import type { Mailbox } from '../mailbox.ts';

export function push(messages: Mailbox, topics: Set<string>, token: () => Promise<string>): Channel {
  return {
    configure: method({}, (_, call) => messages.open(call.page)),
    // The tray of this phone needs no permission.
    requestPermissions: method({}, () => null),
    getToken: method({}, token),
    subscribe: method({ topic: 'text' }, ({ topic }) => void topics.add(topic)),
    unsubscribe: method({ topic: 'text' }, ({ topic }) => void topics.delete(topic)),
  };
}
