import { useOwnBloc } from '../../core/bloc/hooks.ts';
import type { Credit } from '../../models/loans.ts';
import { DateRangeField } from '../../ui/fields/DateRangeField.tsx';
import { parseDate } from '../../ui/format/dates.ts';
import type { DateBounds } from '../../ui/forms/dateRange.ts';
import { LoanScheduleAdvancedFilterForm } from '../lists/advancedFilterForms.ts';
import { FiltersScreen } from '../lists/FiltersScreen.tsx';
import type { LoanSchedulesListBloc } from './loanSchedulesListBloc.ts';

interface LoanScheduleAdvancedFiltersScreenProps {
  schedule: LoanSchedulesListBloc;
  loan: Credit;
}

export function LoanScheduleAdvancedFiltersScreen(props: LoanScheduleAdvancedFiltersScreenProps) {
  const { schedule, loan } = props;
  const form = useOwnBloc(() => new LoanScheduleAdvancedFilterForm(schedule));
  const days = daysOf(loan);
  return (
    <FiltersScreen form={form}>
      <DateRangeField group={form.controls.date} from={days} to={days} />
    </FiltersScreen>
  );
}

/** From the loan's opening to its end. */
function daysOf({ openingDate, closingDate }: Credit): DateBounds {
  return {
    firstDate: parseDate(openingDate ?? '') ?? undefined,
    lastDate: parseDate(closingDate ?? '') ?? undefined,
  };
}
