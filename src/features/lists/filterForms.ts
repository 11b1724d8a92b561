import { orderStatusNames } from '../../models/orderStatuses.ts';
import { capitalizeFirstLetter } from '../../ui/format/texts.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { FilterMappers } from './filterMappers.ts';
import { type FilteredList, ListFilterForm } from './listFilterForm.ts';

type Direction = '-' | '+';

/** The order of a list by one of its dates. Applies at once. */
export class SortForm extends ListFilterForm<{ sort: FormFieldControl<Direction> }> {
  constructor(list: FilteredList, field: string, initial: Direction = '-') {
    const newestFirst = { value: '-', label: 'Od najnowszych' } as const;
    const oldestFirst = { value: '+', label: 'Od najstarszych' } as const;
    const options = initial === '-' ? [newestFirst, oldestFirst] : [oldestFirst, newestFirst];
    super(
      { sort: new FormFieldControl<Direction>({ label: 'Sortuj', options }) },
      { list, group: 'sort', sorts: { sort: field }, appliesAfter: 0 },
    );
  }
}

/** One of the statuses that a list is for, or all. Applies at once. `field` is what the list calls it. */
export class StatusFilterForm extends ListFilterForm<{ status: FormFieldControl<string> }> {
  constructor(list: FilteredList, field: string, statuses: readonly number[]) {
    const named = statuses.filter((status) => orderStatusNames.has(status));
    const options = [
      { value: statuses.join(','), label: 'Wszystkie' },
      ...named.map((status) => ({
        value: String(status),
        label: capitalizeFirstLetter(orderStatusNames.get(status)),
      })),
    ];
    super(
      { status: new FormFieldControl<string>({ label: 'Status', options }) },
      { list, group: 'status', filters: { status: FilterMappers.text(field, 'in') }, appliesAfter: 0 },
    );
  }
}

/** Applies when the customer has stopped typing. */
export class OrderSearchForm extends ListFilterForm<{ search: FormFieldControl<string> }> {
  constructor(list: FilteredList) {
    const fields = 'title,recipientName,recipientAddress,recipientAddress';
    super(
      { search: new FormFieldControl<string>({ hint: 'Wyszukaj zlecenia', value: '', maxLength: 140 }) },
      {
        list,
        group: 'search',
        filters: { search: FilterMappers.text(fields, 'any_ilike') },
        appliesAfter: 700,
      },
    );
  }
}
