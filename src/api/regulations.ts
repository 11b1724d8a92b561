/*
 * Fetches the terms put before a client and sends back which of them he agreed to.
 * `fetchRegulations` gets the client from the session token through `clientIdOf`, which throws
 * before a request exists if the token cannot be read. Its answer stays plain text until
 * `readRegulations` turns it into records.
 */
import { Regulation, RegulationsPage } from '../models/regulation.ts';
import { decodeJson, JsonReader } from '../registry/json.ts';
import { int, listOf, nested } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { RestRequest } from './restRequest.ts';

export class RegulationConsentRequest extends record('api.RestRegulationsUpdateRequest', {
  referenceId: int,
  referenceType: int,
  agreedId: listOf(int),
  notAgreedId: listOf(int),
}) {}

/** The answer is a bare list: read it with `readRegulations`. No content means nothing to accept. */
export const fetchRegulations = (referenceType: number, sessionToken: string) =>
  RestRequest.create('regulations', 'text')
    .setPathSuffix(`references/type/${referenceType}`)
    .setCacheEnabled(false)
    .setQueryParameters({ referenceId: encodeURIComponent(clientIdOf(sessionToken)) });

export function readRegulations(text: string): Regulation[] {
  const reader = new JsonReader(text);
  const regulations = listOf(nested(() => Regulation)).read(reader);
  reader.end();
  // The list kind lets null entries through, so they are dropped here and callers get only
  // records.
  return regulations.filter((regulation) => regulation !== null);
}

export const fetchRegulationsByCategory = (categoryId: number) =>
  RestRequest.create('regulations', RegulationsPage)
    .setPathSuffix(`categories/${categoryId}`)
    .setCacheEnabled(false);

export const saveConsents = (
  referenceType: number,
  referenceId: number,
  agreedId: number[],
  notAgreedId: number[],
) =>
  RestRequest.create('regulations', 'text')
    .setMethod('put')
    .setPathSuffix('put')
    .setWrites()
    .setBody(new RegulationConsentRequest({ referenceId, referenceType, agreedId, notAgreedId }));

/** The session token is a JSON web token that names the bank's client. */
export function clientIdOf(sessionToken: string): string {
  // The payload is the second of the parts between dots. A token without a dot gives an empty
  // text, which the next check refuses.
  const payload = sessionToken.split('.')[1] ?? '';
  if (!/^[\w-]+$/.test(payload)) throw new TypeError('The session token has no readable payload.');
  // The payload uses the URL form of base64, while `atob` knows only `+` and `/`. Missing padding
  // does not trouble it.
  const binary = atob(payload.replaceAll('-', '+').replaceAll('_', '/'));
  // `atob` gives one character for each byte, so letters beyond ASCII come out right only after
  // decoding the bytes as UTF-8.
  const bytes = Uint8Array.from(binary, (character) => character.charCodeAt(0));
  const values = decodeJson(new TextDecoder('utf-8', { fatal: true }).decode(bytes));
  const clientId = values instanceof Map ? values.get('klient_id') : null;
  if (clientId == null) throw new TypeError('The session token names no client.');
  return String(clientId);
}
