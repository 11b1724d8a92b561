/*
 * Edits the finer filters of the operation history. The form is built around the list bloc that
 * the caller passes in, so it works on the list already open beneath this screen and not on a new
 * one. Each field is tied to one control or group of that form.
 */
import { HistoryAdvancedFilterForm } from '../../blocs/history/historyFilterForms';
import type { HistoryListBloc } from '../../blocs/history/historyListBloc';
import { useOwnBloc } from '../../core/bloc/hooks';
import { AmountRangeField } from '../../ui/fields/AmountRangeField';
import { DateRangeField } from '../../ui/fields/DateRangeField';
import { DropdownSelectField } from '../../ui/fields/DropdownSelectField';
import { TextInputField } from '../../ui/fields/TextInputField';
import { FiltersScreen } from '../lists/FiltersScreen';
import { pastDays } from '../lists/pastDays';

export function HistoryAdvancedFiltersScreen({ history }: { history: HistoryListBloc }) {
  const form = useOwnBloc(() => new HistoryAdvancedFilterForm(history));
  const { senderReceiver, title, transferType, documentDate, operationAmount } = form.controls;
  // Both ends of the date range get the same pastDays() setting, computed anew at every render.
  return (
    <FiltersScreen form={form}>
      <TextInputField control={senderReceiver} markOptional={false} />
      <TextInputField control={title} markOptional={false} />
      <DropdownSelectField control={transferType} markOptional={false} />
      <DateRangeField group={documentDate} from={pastDays()} to={pastDays()} />
      <AmountRangeField group={operationAmount} />
    </FiltersScreen>
  );
}
