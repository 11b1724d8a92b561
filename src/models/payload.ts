/*
 * Reads the rows shown before an approval, and turns the bank's names for formats, browsers and
 * systems into known keys. Lookups ignore case and give null for a name that is not listed, so
 * callers need a fallback for new values.
 */
import { text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { printedText } from './kinds.ts';

/**
 * Entries must be in upper case, because `knownFormat` raises the bank's text before it compares.
 * The type `PayloadFormat` follows from this list.
 */
export const payloadFormats = [
  'ACCOUNT',
  'MAIL',
  'TEXT',
  'INT',
  'NUMBER',
  'IP',
  'GEO',
  'DATE',
  'URL',
  'BROWSER',
  'OS',
  'IMAGE_URL',
  'HTML_URL',
] as const;

export type PayloadFormat = (typeof payloadFormats)[number];

/** One row that the customer reads before approving an operation. */
export class PayloadItem extends record('models_payload.PayloadModel', {
  title: text,
  value: printedText,
  format: text,
}) {
  /** Null for a format that the application does not know; the row is then plain text. */
  get knownFormat(): PayloadFormat | null {
    const name = this.format?.toUpperCase();
    // "mail" is found as "MAIL". A missing format is undefined here and equals no entry, so it
    // gives null, too.
    return payloadFormats.find((format) => format === name) ?? null;
  }
}

/** Browsers by the bank's keys, with the names that customers know. */
export const agentBrowsers = {
  CHROME: 'Google Chrome',
  EDGE: 'Microsoft Edge',
  FIREFOX: 'Mozilla Firefox',
  OPERA: 'Opera',
  SAFARI: 'Apple Safari',
  VIVALDI: 'Vivaldi',
  EXPLORER: 'Internet Explorer',
  EPIPHANY: 'Epiphany',
} as const;

export type AgentBrowser = keyof typeof agentBrowsers;

export const agentSystems = {
  ANDROID: 'Android',
  LINUX: 'Linux',
  MAC: 'Mac',
  IOS: 'iOS',
  WINDOWS_7: 'Windows 7',
  WINDOWS_8: 'Windows 8',
  WINDOWS_8_1: 'Windows 8.1',
  WINDOWS_10: 'Windows 10',
  WINDOWS_VISTA: 'Windows Vista',
  WINDOWS_XP: 'Windows XP',
  WINDOWS: 'Windows',
  UBUNTU: 'Ubuntu',
  DEBIAN: 'Debian',
  FEDORA: 'Fedora',
} as const;

export type AgentOperatingSystem = keyof typeof agentSystems;

/**
 * Expects the key and not the display name: "chrome" gives "CHROME", but "Google Chrome" gives
 * null.
 */
export const parseAgentBrowser = (value: string | null): AgentBrowser | null => keyIn(agentBrowsers, value);
export const parseAgentSystem = (value: string | null): AgentOperatingSystem | null =>
  keyIn(agentSystems, value);

function keyIn<T extends object>(names: T, value: string | null): keyof T | null {
  const key = value?.toUpperCase() ?? '';
  // Checking the table's own keys is what makes the cast true. Keys have to be in upper case to be
  // found.
  return Object.hasOwn(names, key) ? (key as keyof T) : null;
}
