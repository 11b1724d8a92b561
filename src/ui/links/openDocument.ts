import { AnswerError } from '../../core/rest/answer.ts';
import { RestResponseCache } from '../../core/rest/cache.ts';
import { type Download, download } from '../../core/rest/download.ts';
import { showDocument } from '../../platform/documents.ts';

const fallbackName = 'potwierdzenie';
const pdf = 'pdf';

/** Names come from the bank's answers and become names of files: one part of a path, with the ending of its kind. */
export function documentName(candidates: readonly (string | null | undefined)[], kind = pdf): string {
  for (const candidate of candidates) {
    const name = (candidate ?? '')
      .replaceAll(new RegExp(`\\.${kind}(?![a-z\\d])`, 'gi'), '')
      .slice(0, 100)
      .replace(/[/\\\p{C}]/gu, '_')
      .replace(/^[.\s]+/, '')
      .trim();
    if (name) return `${name}.${kind}`;
  }
  return `${fallbackName}.${kind}`;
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
  /** For files of any kind: how their names end. Everything else is a PDF. */
  extension?: string | null;
  /** Aborted when nobody waits for the document any more. */
  left?: AbortSignal;
}

/** Fetches a document and shows it in an outside viewer. */
export async function openDocument(
  address: string,
  name: string | null,
  { keepName = false, extension, left }: DocumentOptions = {},
): Promise<void> {
  const kind = extension?.replace(/[^a-z\d]/gi, '').toLowerCase() || pdf;
  const asked = RestResponseCache.now;
  const answer = await download(address, left);
  // The customer has logged out or changed the profile meanwhile: nobody wants to see it any more.
  if (!RestResponseCache.isSessionOf(asked)) return;
  // A page that says "try later" also comes as a success.
  if (!isOfKind(answer, kind)) throw new AnswerError(`The answer is no ${kind.toUpperCase()} document.`);
  const given = keepName ? null : attachmentName(answer.reply.header('Content-Disposition'));
  await showDocument(documentName([given, name], kind), answer.bytes);
}

function isOfKind({ reply, bytes }: Download, kind: string): boolean {
  const start = new TextDecoder('latin1').decode(bytes.subarray(0, 1024));
  if (kind === pdf) return start.includes('%PDF-');
  if (['html', 'htm'].includes(kind)) return true;
  const isMarkup = /^\W*</.test(start);
  const saysHtml = /html/i.test(reply.header('Content-Type') ?? '');
  return !(isMarkup && (saysHtml || /<(?:!doctype\s+)?html\b/i.test(start)));
}
