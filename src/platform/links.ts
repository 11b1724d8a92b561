import { host } from './host.ts';

/** Hands an address to the application that opens its kind on this phone; false when there is none. */
export async function openOutside(url: string): Promise<boolean> {
  return (await host().call('links', 'open', { url })) === true;
}
