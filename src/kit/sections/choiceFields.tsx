import { useState } from 'react';
import { WeekdayChipsField } from '../../features/notifications/WeekdayChipsField.tsx';
import { ChoiceChipsField } from '../../ui/fields/ChoiceChipsField.tsx';
import { DialogSelectField } from '../../ui/fields/DialogSelectField.tsx';
import { DropdownSelectField } from '../../ui/fields/DropdownSelectField.tsx';
import { OptionSelectField } from '../../ui/fields/OptionSelectField.tsx';
import { RadioOptionGroup } from '../../ui/fields/RadioOptionGroup.tsx';
import { SearchableSelectField } from '../../ui/fields/SearchableSelectField.tsx';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { Specimen } from '../SectionPage.tsx';

const options = (...labels: string[]) => labels.map((label) => ({ value: label, label }));
const countries = [
  'Austria',
  'Belgia',
  'Chorwacja',
  'Czechy',
  'Dania',
  'Estonia',
  'Finlandia',
  'Francja',
  'Grecja',
]
  .concat(
    'Hiszpania',
    'Irlandia',
    'Islandia',
    'Litwa',
    'Łotwa',
    'Niemcy',
    'Norwegia',
    'Portugalia',
    'Szwecja',
  )
  .map((name) => ({ value: { name }, label: name }));

function createFields() {
  const choice = (settings: ConstructorParameters<typeof FormFieldControl<string>>[0]) =>
    new FormFieldControl<string>({ required: true, ...settings });
  const fields = {
    currency: choice({ label: 'WALUTA', options: options('PLN', 'EUR', 'USD') }),
    failed: choice({
      label: 'KOSZTY',
      options: options('SHA', 'OUR'),
      validators: [() => 'Ten rodzaj kosztów nie jest dostępny'],
    }),
    empty: choice({ label: 'OPERATOR' }),
    country: new FormFieldControl({
      required: true,
      label: 'KRAJ ODBIORCY',
      hint: 'Wybierz kraj',
      options: countries,
    }),
    type: choice({ label: 'Typ przelewu', options: options('Standardowy', 'Natychmiastowy', 'SORBNET') }),
    plain: choice({ label: 'ODBIORCA', options: options('Marek Zieliński', 'Studio Alba sp. z o.o.') }),
    sort: choice({ options: options('Od najnowszych', 'Od najstarszych') }),
    kind: choice({ options: options('Przychody', 'Wydatki') }).setValue(null),
    days: new FormFieldControl<readonly number[]>({ required: true, label: 'DNI TYGODNIA', value: [5, 1] }),
    hours: choice({ label: 'GODZINY', options: options('Cała doba', 'Wybrane godziny') }),
  };
  fields.country.setValue(null);
  void fields.failed.validate();
  return fields;
}

function ChoiceFields() {
  const [fields] = useState(createFields);
  return (
    <>
      <Specimen title="Lists">
        <DropdownSelectField control={fields.currency} />
        <DropdownSelectField control={fields.failed} />
        <DropdownSelectField control={fields.empty} />
        <SearchableSelectField
          control={fields.country}
          searchText={(country) => country.name}
          searchHint="Podaj nazwę kraju"
        />
      </Specimen>
      <Specimen title="Raised">
        <OptionSelectField control={fields.type} icon="send" compact />
        <OptionSelectField control={fields.plain} />
      </Specimen>
      <Specimen title="Chips">
        <DialogSelectField control={fields.sort} title="Sortuj" />
        <ChoiceChipsField control={fields.kind} />
        <WeekdayChipsField control={fields.days} />
      </Specimen>
      <Specimen title="Radio buttons">
        <RadioOptionGroup control={fields.hours} />
      </Specimen>
    </>
  );
}

export default { title: 'Choices', View: ChoiceFields };
