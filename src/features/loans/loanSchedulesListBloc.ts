import { downloadCreditSchedule } from '../../api/documents.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import type { CreditScheduleItem } from '../../models/loans.ts';
import { openWrittenDocument } from '../actions/writtenDocument.ts';

/** The instalments of a loan, on the screen and on paper. */
export class LoanSchedulesListBloc extends PagedListBloc<CreditScheduleItem> {
  constructor(accountId: number) {
    super(lists.loanSchedule(accountId));
  }

  /** Opens a PDF of all that the list shows. A second tap while it is written does nothing. */
  downloadList(left?: AbortSignal): Promise<void> {
    return this.once('downloadList', () =>
      openWrittenDocument(downloadCreditSchedule(this.wholeQuery), left, 'harmonogram.pdf'),
    );
  }
}
