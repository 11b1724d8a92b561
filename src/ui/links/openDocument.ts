import { AnswerError } from '../../core/rest/answer.ts';
import { RestResponseCache } from '../../core/rest/cache.ts';
import { download } from '../../core/rest/download.ts';
import { showDocument } from '../../platform/documents.ts';

const fallbackName = 'potwierdzenie';

/** Names come from the bank's answers and become names of files: one part of a path, and always a PDF. */
export function documentName(...candidates: (string | null | undefined)[]): string {
  for (const candidate of candidates) {
    const name = (candidate ?? '')
      .replaceAll(/\.pdf/gi, '')
      .slice(0, 100)
      .replace(/[/\\\p{C}]/gu, '_')
      .replace(/^[.\s]+/, '')
      .trim();
    if (name) return `${name}.pdf`;
  }
  return `${fallbackName}.pdf`;
}

/** The name that the answer itself gives the file. */
export function attachmentName(disposition: string | undefined): string | null {
  return (
    /;\s*filename\s*=\s*("[^"]*"|[^;]*)/i
      .exec(disposition ?? '')?.[1]
      ?.replaceAll('"', '')
      .trim() ?? null
  );
}

interface DocumentOptions {
  /** For documents that the customer knows by name: what the answer calls the file does not count. */
  keepName?: boolean;
}

/** Fetches a PDF and shows it in an outside viewer. */
export async function openDocument(
  address: string,
  name: string | null,
  { keepName = false }: DocumentOptions = {},
): Promise<void> {
  const asked = RestResponseCache.now;
  const { reply, bytes } = await download(address);
  // The customer has logged out or changed the profile meanwhile: nobody wants to see it any more.
  if (!RestResponseCache.isSessionOf(asked)) return;
  // A page that says "try later" also comes as a success.
  if (!new TextDecoder('latin1').decode(bytes.subarray(0, 1024)).includes('%PDF-'))
    throw new AnswerError('The answer is no PDF document.');
  const given = keepName ? null : attachmentName(reply.header('Content-Disposition'));
  await showDocument(documentName(given, name), bytes);
}
