import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { AmountRangeField } from '../../ui/fields/AmountRangeField.tsx';
import { DateRangeField } from '../../ui/fields/DateRangeField.tsx';
import { DropdownSelectField } from '../../ui/fields/DropdownSelectField.tsx';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import { FiltersScreen } from '../lists/FiltersScreen.tsx';
import { pastDays } from '../lists/pastDays.ts';
import { HistoryAdvancedFilterForm } from './historyFilterForms.ts';
import type { HistoryListBloc } from './historyListBloc.ts';

export function HistoryAdvancedFiltersScreen({ history }: { history: HistoryListBloc }) {
  const form = useOwnBloc(() => new HistoryAdvancedFilterForm(history));
  const { senderReceiver, title, transferType, documentDate, operationAmount } = form.controls;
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
