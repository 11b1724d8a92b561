import { HostError } from '../../src/platform/host.ts';
import { type Channel, method } from '../channel.ts';
import type { Mailbox } from '../mailbox.ts';

/** An entry of the menu that the launcher shows at the application's icon. */
export interface Shortcut {
  type: string;
  title: string;
  icon: string;
}

export function quickActions(chosen: Mailbox, show: (shortcuts: Shortcut[]) => void): Channel {
  return {
    configure: method({}, (_, call) => chosen.open(call.page)),
    setItems: method({ items: 'list' }, ({ items }) => {
      if (!items.every(isShortcut)) throw new HostError('invalid', '"items" is not a list of shortcuts.');
      show([...items]);
    }),
  };
}

function isShortcut(item: unknown): item is Shortcut {
  const { type, title, icon } = (item ?? {}) as Partial<Shortcut>;
  return [type, title, icon].every((text) => typeof text === 'string');
}
