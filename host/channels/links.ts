import { type Channel, method } from '../channel.ts';
import type { Outside } from '../outside.ts';

const openers: Record<string, string> = {
  'http:': 'The browser',
  'https:': 'The browser',
  'mailto:': 'The mail application',
  'tel:': 'The telephone',
  'geo:': 'The map',
  'google.navigation:': 'The navigation',
};

export function links(outside: Outside): Channel {
  return {
    open: method({ url: 'text' }, ({ url }) => {
      const { protocol = '', host = '' } = URL.canParse(url) ? new URL(url) : {};
      const opener = Object.hasOwn(openers, protocol) ? openers[protocol] : undefined;
      if (!opener) return false;
      // The rest of an address may tell whom the customer calls or what he reads.
      outside.open(url, `${opener} would open ${host || `a ${protocol} address`}.`);
      return true;
    }),
  };
}
