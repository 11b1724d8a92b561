/*
 * Lets the customer narrow a card's history by party, title, date and amount, through a form bound
 * to the history list that the caller passes in.
 */
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { AmountRangeField } from '../../ui/fields/AmountRangeField.tsx';
import { DateRangeField } from '../../ui/fields/DateRangeField.tsx';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import { CardHistoryAdvancedFilterForm } from '../lists/advancedFilterForms.ts';
import { FiltersScreen } from '../lists/FiltersScreen.tsx';
import { pastDays } from '../lists/pastDays.ts';
import type { CardHistoryListBloc } from './cardHistoryListBloc.ts';

export function CardHistoryAdvancedFiltersScreen({ history }: { history: CardHistoryListBloc }) {
  // The form must get the very list that the history screen shows. With a fresh list the filters
  // would have no effect on what the customer sees behind this screen.
  const form = useOwnBloc(() => new CardHistoryAdvancedFilterForm(history));
  const { senderReceiver, title, documentDate, operationAmount } = form.controls;
  return (
    <FiltersScreen form={form}>
      <TextInputField control={senderReceiver} markOptional={false} />
      <TextInputField control={title} markOptional={false} />
      <DateRangeField group={documentDate} from={pastDays()} to={pastDays()} />
      <AmountRangeField group={operationAmount} />
    </FiltersScreen>
  );
}
