import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { AmountRangeField } from '../../ui/fields/AmountRangeField.tsx';
import { DateRangeField } from '../../ui/fields/DateRangeField.tsx';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import { OrderAdvancedFilterForm } from '../lists/advancedFilterForms.ts';
import { FiltersScreen } from '../lists/FiltersScreen.tsx';
import type { FilteredList } from '../lists/listFilterForm.ts';

/** What orders can be searched by. */
export function PaymentListAdvancedFiltersScreen({ orders }: { orders: FilteredList }) {
  const form = useOwnBloc(() => new OrderAdvancedFilterForm(orders));
  const { recipientName, title, paymentDate, amount } = form.controls;
  return (
    <FiltersScreen form={form}>
      <TextInputField control={recipientName} markOptional={false} />
      <TextInputField control={title} markOptional={false} />
      <DateRangeField group={paymentDate} />
      <AmountRangeField group={amount} />
    </FiltersScreen>
  );
}
