import { AmountRangeFilterGroup } from '../../ui/forms/amountRange.ts';
import { DateRangeFormGroup } from '../../ui/forms/dateRange.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { FormValidators } from '../../ui/forms/validators.ts';
import { FilterMappers } from './filterMappers.ts';
import { type FilteredList, ListFilterForm } from './listFilterForm.ts';

/** The forms of the screens with all filters of a list. Their button applies them. */

const textToFind = (label: string, hint: string, maxLength: number) =>
  new FormFieldControl<string>({
    label,
    hint,
    maxLength,
    validators: [FormValidators.allowedCharacters, FormValidators.maxLength(maxLength)],
  });

/** What the operations of accounts and of cards are searched by. */
export const operationFields = () => ({
  senderReceiver: textToFind('NAZWA ODBIORCY/NADAWCY', 'Podaj nazwę odbiorcy lub nadawcy', 70),
  title: textToFind('TYTUŁEM', 'Podaj tytuł operacji', 140),
  operationAmount: new AmountRangeFilterGroup(),
  documentDate: new DateRangeFormGroup(),
});

export const operationFilters = {
  senderReceiver: FilterMappers.text('senderReceiver', 'ilike'),
  title: FilterMappers.text('title', 'ilike'),
  operationAmount: FilterMappers.amountRange('operationAmount'),
  documentDate: FilterMappers.dateRange('documentDate'),
};

export class CardHistoryAdvancedFilterForm extends ListFilterForm<ReturnType<typeof operationFields>> {
  constructor(list: FilteredList) {
    super(operationFields(), { list, group: 'advanced', filters: operationFilters });
  }
}

export class LoanScheduleAdvancedFilterForm extends ListFilterForm<{ date: DateRangeFormGroup }> {
  constructor(list: FilteredList) {
    const filters = { date: FilterMappers.dateRange('date') };
    super({ date: new DateRangeFormGroup() }, { list, group: 'advanced', filters });
  }
}

const orderFields = () => ({
  recipientName: textToFind('NAZWA ODBIORCY', 'Podaj nazwę odbiorcy', 70),
  title: textToFind('TYTUŁEM', 'Podaj tytuł operacji', 140),
  amount: new AmountRangeFilterGroup(),
  paymentDate: new DateRangeFormGroup(),
});

export class OrderAdvancedFilterForm extends ListFilterForm<ReturnType<typeof orderFields>> {
  constructor(list: FilteredList) {
    const filters = {
      recipientName: FilterMappers.text('recipientName', 'ilike'),
      title: FilterMappers.text('title', 'ilike'),
      amount: FilterMappers.amountRange('amount'),
      paymentDate: FilterMappers.dateRange('paymentDate'),
    };
    super(orderFields(), { list, group: 'advanced', filters });
  }
}

const packageFields = () => ({
  name: textToFind('NAZWA PACZKI', 'Podaj nazwę paczki', 70),
  packageId: new FormFieldControl<string>({
    label: 'NUMER PACZKI',
    hint: 'Podaj numer paczki',
    maxLength: 12,
    validators: [FormValidators.min(0, false), FormValidators.maxLength(12)],
  }),
  amount: new AmountRangeFilterGroup(),
  creationDate: new DateRangeFormGroup(),
});

export class PackageAdvancedFilterForm extends ListFilterForm<ReturnType<typeof packageFields>> {
  constructor(list: FilteredList) {
    const filters = {
      name: FilterMappers.text('name', 'ilike'),
      packageId: FilterMappers.text('packageId', '='),
      amount: FilterMappers.amountRange('amount'),
      creationDate: FilterMappers.dateRange('creationDate'),
    };
    super(packageFields(), { list, group: 'advanced', filters });
  }
}
