import { type Channel, method } from '../channel.ts';
import type { Outside } from '../outside.ts';

export function share(outside: Outside): Channel {
  return {
    text: method({ text: 'text', subject: 'text' }, ({ text, subject }) => {
      outside.shared.push({ text, subject });
      console.log('The share sheet would offer a text.');
    }),
  };
}
