import type { RestRequest } from '../../api/restRequest.ts';
import { listQueryItems } from './listQueryText.ts';

/** The whole address of a request, letter for letter as it goes out: the signature covers it. */
export function buildAddress(request: RestRequest): string {
  const { path, pathSuffix, query, listQuery } = request;
  const items = [...query].map(([name, value]) => `${name}=${value}`);
  if (listQuery) items.push(...listQueryItems(listQuery));
  const resource = pathSuffix === null ? path : `${path}/${pathSuffix}`;
  // HTTP names no default port.
  const baseUrl = (request.baseUrl ?? '').replace(/:443(?=\/|$)/, '');
  return baseUrl + sendable(items.length ? `${resource}?${items.join('&')}` : resource);
}

/** Encodes only what an address cannot hold, and leaves alone what is encoded already. */
function sendable(text: string): string {
  return encodeURI(text)
    .replace(/%25(?=[0-9a-f]{2})/gi, '%')
    .replaceAll('#', '%23');
}

/** For the log: the values of a query may be names, titles or account numbers. */
export function withoutValues(address: string): string {
  return address.replace(/=[^&]*/g, '');
}
