import type { DocumentLinkResponse } from '../../api/documents.ts';
import type { RestRequest } from '../../api/restRequest.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { openDocument } from '../../ui/links/openDocument.ts';

/** The bank writes the document and answers where it lies. `left`: the customer waits for it no longer. */
export async function openWrittenDocument(
  request: RestRequest<DocumentLinkResponse>,
  left?: AbortSignal,
  name = 'potwierdzenie.pdf',
): Promise<void> {
  const { data } = await send(request);
  if (!data?.url) throw new AnswerError('The bank wrote no document.');
  await openDocument(data.url, name, { left });
}
