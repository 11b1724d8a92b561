import { type Channel, method } from '../channel.ts';
import type { Outside } from '../outside.ts';

export function clipboard(outside: Outside): Channel {
  return {
    write: method({ text: 'text' }, ({ text }) => {
      outside.clipboard = text;
    }),
  };
}
