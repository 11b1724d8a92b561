import { host } from './host.ts';

/** The addresses of a host name. Fails with the code "not-found" when nobody knows it. */
export async function lookUp(name: string, signal?: AbortSignal): Promise<string[]> {
  return (await host().call('dns', 'lookup', { host: name }, { signal })) as string[];
}
