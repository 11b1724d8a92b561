/*
 * Opens the document of a statement or of an operation: each export builds its own request, and
 * `openWritten` sends it, takes the link from the answer and opens it.
 */
import {
  type DocumentLinkResponse,
  exportAccountStatement,
  fetchOperationConfirmation,
} from '../../api/documents.ts';
import type { RestRequest } from '../../api/restRequest.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import type { StatementModel } from '../../models/accounts.ts';
import type { HistoryModel } from '../../models/history.ts';
import { openDocument } from '../../ui/links/openDocument.ts';

/** The bank writes the document and answers where it lies. */
async function openWritten(request: RestRequest<DocumentLinkResponse>): Promise<void> {
  const { data } = await send(request);
  // An answer without data or with an empty link ends here, so the action fails visibly to its
  // caller and `openDocument` is not called.
  if (!data?.url) throw new AnswerError('The bank wrote no document.');
  await openDocument(data.url, 'potwierdzenie.pdf');
}

export const openAccountStatement = ({ statementId, accountId }: StatementModel): Promise<void> =>
  openWritten(exportAccountStatement(statementId!, accountId!));

export const openOperationConfirmation = ({ decreeId }: HistoryModel): Promise<void> =>
  openWritten(fetchOperationConfirmation(decreeId!));
