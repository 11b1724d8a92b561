import { appLogger } from '../../core/log.ts';
import type { PageHandle } from '../../core/navigation/page.ts';
import { openOutside } from '../../platform/links.ts';
import { notifyWarning } from '../notifications/notify.ts';

/** Web pages, mails, calls and navigation. Nothing else that a text from outside names is ever opened. */
const schemes = ['http:', 'https:', 'mailto:', 'tel:', 'geo:', 'google.navigation:', 'comgooglemaps:'];

/** The address as a link that is safe to open, or nothing. */
function safeLink(address: string): string | null {
  let url: URL;
  try {
    url = new URL(address);
  } catch {
    return null;
  }
  if (!schemes.includes(url.protocol)) return null;
  // Codes such as *21*…# change the phone's own settings.
  if (url.protocol === 'tel:' && /[*#]|%2a|%23/i.test(url.href)) return null;
  return url.href;
}

export const mailLink = (address: string): string =>
  `mailto:${encodeURIComponent(address.trim()).replaceAll('%40', '@')}`;

export const phoneLink = (number: string): string =>
  `tel:${encodeURIComponent(number.replace(/\s/g, '')).replaceAll('%2B', '+')}`;

/** Opens a link outside the application. Fails when it is not a safe one, or when nothing on the phone opens it. */
export async function openLink(address: string): Promise<void> {
  const link = safeLink(address);
  if (!link || !(await openOutside(link))) throw new Error(`Cannot open ${withoutDetails(address)}`);
}

/** What a tap on a link does: it opens, or the customer reads why not. */
export async function followLink(address: string, tell: () => void = tellNoBrowser): Promise<void> {
  try {
    await openLink(address);
  } catch (error) {
    appLogger().severe('Error while _handleOnTap()', error);
    tell();
  }
}

export const tellNoBrowser = (page?: PageHandle | null) =>
  notifyWarning('Przepraszamy, nie można otworzyć przeglądarki.', null, { page });

/** For the log: whom the customer calls, or what he reads, is his own affair. */
const withoutDetails = (address: string): string =>
  /^[a-z][\w+.-]*:(\/\/[^/?#]*)?/i.exec(address)?.[0] ?? 'a text that is no address';
