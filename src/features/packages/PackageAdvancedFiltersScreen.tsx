import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { AmountRangeField } from '../../ui/fields/AmountRangeField.tsx';
import { DateRangeField } from '../../ui/fields/DateRangeField.tsx';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import { PackageAdvancedFilterForm } from '../lists/advancedFilterForms.ts';
import { FiltersScreen } from '../lists/FiltersScreen.tsx';
import type { FilteredList } from '../lists/listFilterForm.ts';

/** What packages can be searched by. */
export function PackageAdvancedFiltersScreen({ packages }: { packages: FilteredList }) {
  const form = useOwnBloc(() => new PackageAdvancedFilterForm(packages));
  const { name, packageId, creationDate, amount } = form.controls;
  return (
    <FiltersScreen form={form}>
      <TextInputField control={name} markOptional={false} />
      <TextInputField control={packageId} keyboard="numeric" markOptional={false} />
      <DateRangeField group={creationDate} />
      <AmountRangeField group={amount} />
    </FiltersScreen>
  );
}
