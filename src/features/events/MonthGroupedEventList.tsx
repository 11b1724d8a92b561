import type { ReactNode } from 'react';
import { polishFormat } from '../../ui/format/dates.ts';
import { capitalizeFirstLetter } from '../../ui/format/texts.ts';
import { AppDivider } from '../../ui/layout/AppDivider.tsx';
import { PagedListBody, type PagedSource } from '../../ui/lists/PagedListBody.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { type BankEvent, dateOfEvent } from './bankEvent.ts';
import css from './MonthGroupedEventList.module.css';

interface MonthGroupedEventListProps<T extends BankEvent> {
  bloc: PagedSource<T>;
  /** The row of one event, as a rule an `IconInfoRow`. */
  children: (event: T) => ReactNode;
  /** In place of the notice that the list is empty. */
  empty?: ReactNode;
}

/** Events under the months in which they came. */
export function MonthGroupedEventList<T extends BankEvent>(props: MonthGroupedEventListProps<T>) {
  return (
    <PagedListBody
      {...props}
      groupOf={monthOf}
      groupHeader={(first) => <MonthHeader month={monthOf(first)} />}
      separator={<AppDivider className={css.separator} />}
      rowHeight={110}
    />
  );
}

const monthFormat = polishFormat({ month: 'long', year: 'numeric' });

/** "grudzień 2026", or nothing for an event without a date. */
function monthOf(event: BankEvent): string | null {
  const date = dateOfEvent(event);
  return date && monthFormat.format(date);
}

const MonthHeader = ({ month }: { month: string | null }) =>
  month && (
    <div className={css.month}>
      <AppTextView as="h2" text={capitalizeFirstLetter(month)} weight={500} colour="text-title" />
    </div>
  );
