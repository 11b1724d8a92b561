import type { AddProtocolAction, RequestTransformFunction, StyleSpecification } from 'maplibre-gl';
import { download } from '../../core/rest/download.ts';

/** The page reaches nothing but its host, which fetches what such an address names. */
export const hostProtocol = 'host-https';

export const throughHost: RequestTransformFunction = (url) => ({
  url: url.replace(/^https:/, `${hostProtocol}:`),
});

export const fetchThroughHost: AddProtocolAction = async ({ url, type }) => {
  const answer = await download(url.replace(`${hostProtocol}:`, 'https:'));
  return { data: type === 'json' ? JSON.parse(answer.text) : answer.bytes.buffer };
};

/** The map that the bank has chosen. Its host learns where the customer looks, but not who he is. */
export async function loadBankStyle(address: string): Promise<StyleSpecification> {
  return JSON.parse((await download(address)).text) as StyleSpecification;
}
