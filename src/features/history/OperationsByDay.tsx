import type { ReactElement } from 'react';
import { pushScreen } from '../../core/navigation/navigation.ts';
import type { HistoryModel } from '../../models/history.ts';
import { DailyBalanceRow } from '../../ui/amounts/DailyBalanceRow.tsx';
import { PagedListBody, type PagedSource } from '../../ui/lists/PagedListBody.tsx';
import { HistoryOperationRow, type ListedOperation } from './HistoryOperationRow.tsx';
import { OperationRowsPlaceholder } from './OperationRowsPlaceholder.tsx';
import css from './OperationsByDay.module.css';

type DatedOperation = ListedOperation & Pick<HistoryModel, 'documentDate'>;

interface OperationsByDayProps<T extends DatedOperation> {
  /** Knows what each day comes to, `null` where it cannot tell. */
  bloc: PagedSource<T> & { daySum(day: string | null): number | null };
  /** The screen that a tap on an operation opens. */
  details: (operation: T) => ReactElement;
}

/** The operations of an account or a card, each day under its date and its sum. */
export function OperationsByDay<T extends DatedOperation>(props: OperationsByDayProps<T>) {
  const { bloc, details } = props;
  return (
    <PagedListBody
      bloc={bloc}
      groupOf={({ documentDate }) => documentDate}
      groupHeader={({ documentDate, currency }) => (
        <DailyBalanceRow day={documentDate} currency={currency} balance={bloc.daySum(documentDate)} />
      )}
      rowHeight={130}
      placeholder={<PagePlaceholder />}
    >
      {(operation) => (
        <HistoryOperationRow operation={operation} onPress={() => void pushScreen(details(operation))} />
      )}
    </PagedListBody>
  );
}

/** A page that is on its way, with the header of its first day. */
function PagePlaceholder() {
  return (
    <>
      <div className={css.day} />
      <div className={css.rows}>
        <OperationRowsPlaceholder rows={10} />
      </div>
    </>
  );
}
