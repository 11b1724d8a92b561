import type { BankApp, Core } from '../core.ts';
import { answer, BankError } from '../core.ts';
import { pdf } from '../documents.ts';

/** The answer that names where a new document can be fetched. */
export function pdfAnswer(
  core: Core,
  title: string,
  lines: readonly (readonly unknown[])[],
  name = 'potwierdzenie.pdf',
): Response {
  const path = core.documents.add({
    name,
    type: 'application/pdf',
    content: pdf(title, lines),
  });
  return answer({ url: `https://${core.address}/${path}` });
}

/** A leaf of a lime tree, "lipa". */
const logo = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">
<rect width="32" height="32" rx="8.5" fill="#3949ab"/>
<path fill="#fff" d="M16 6C19.6 8.6 21.2 11.2 21.2 14C21.2 17 19.2 19.6 17 21.6V26A1 1 0 0 1 15 26V21.6C12.8 19.6 10.8 17 10.8 14C10.8 11.2 12.4 8.6 16 6Z"/>
</svg>`;

export function documentRoutes(app: BankApp, core: Core): void {
  app.get('/restapi/files/logo', () => new Response(logo, { headers: { 'Content-Type': 'image/svg+xml' } }));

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
