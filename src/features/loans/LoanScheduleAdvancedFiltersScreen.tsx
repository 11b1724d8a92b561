import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { dayFromToday } from '../../core/dates.ts';
import { DateRangeField } from '../../ui/fields/DateRangeField.tsx';
import type { DateBounds } from '../../ui/forms/dateRange.ts';
import { LoanScheduleAdvancedFilterForm } from '../lists/advancedFilterForms.ts';
import { FiltersScreen } from '../lists/FiltersScreen.tsx';
import type { LoanSchedulesListBloc } from './loanSchedulesListBloc.ts';

export function LoanScheduleAdvancedFiltersScreen({ schedule }: { schedule: LoanSchedulesListBloc }) {
  const form = useOwnBloc(() => new LoanScheduleAdvancedFilterForm(schedule));
  // No loan is older or lasts longer.
  const days: DateBounds = { firstDate: '1970-01-01', lastDate: dayFromToday(36_500) };
  return (
    <FiltersScreen form={form}>
      <DateRangeField group={form.controls.date} from={days} to={days} />
    </FiltersScreen>
  );
}
