import type { BankApp, Core } from '../core.ts';
import { answer, BankError } from '../core.ts';
import { pdf } from '../documents.ts';

/** The answer that names where a new document can be fetched. */
export function pdfAnswer(
  core: Core,
  title: string,
  lines: readonly (readonly [string, unknown])[],
): Response {
  const path = core.documents.add({
    name: 'potwierdzenie.pdf',
    type: 'application/pdf',
    content: pdf(title, lines),
  });
  return answer({ url: `https://${core.address}/${path}` });
}

export function documentRoutes(app: BankApp, core: Core): void {
  app.get('/documents/:key', (c) => {
    const document = core.documents.get(`documents/${c.req.param('key')}`);
    if (!document) throw new BankError(404, 'Nie znaleziono dokumentu.');
    return new Response(new Uint8Array(document.content), {
      headers: {
        'Content-Type': document.type,
        'Content-Disposition': `attachment; filename="${document.name}"`,
      },
    });
  });
}
