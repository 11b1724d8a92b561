import { useState } from 'react';
import { type Day, dayFromToday } from '../../core/dates.ts';
import { DateField } from '../../ui/fields/DateField.tsx';
import { OutlinedDateField } from '../../ui/fields/OutlinedDateField.tsx';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { Specimen } from '../SectionPage.tsx';

const aprilFirst = '2026-04-01';
const tenYears = 3650;

function createFields() {
  const date = (settings: ConstructorParameters<typeof FormFieldControl<Day>>[0]) =>
    new FormFieldControl<Day>({ required: true, ...settings });
  const fields = {
    chosen: date({ label: 'Data przelewu', value: aprilFirst }),
    empty: date({ label: 'Data od' }),
    failed: date({ label: 'Data do' }),
    disabled: date({ label: 'Data przelewu', value: aprilFirst }).setDisabled(true),
    period: date({ label: 'DZIEŃ' }),
    periodChosen: date({ label: 'DZIEŃ', value: aprilFirst }),
  };
  void fields.failed.validate();
  return fields;
}

function DateFields() {
  const [fields] = useState(createFields);
  const bounds = { firstDate: dayFromToday(-tenYears), lastDate: dayFromToday(tenYears) };
  return (
    <>
      <Specimen title="Raised">
        <DateField control={fields.chosen} />
        <DateField control={fields.empty} markOptional={false} />
        <DateField control={fields.failed} />
        <DateField control={fields.disabled} />
      </Specimen>
      <Specimen title="Outlined">
        <OutlinedDateField control={fields.period} {...bounds} />
        <OutlinedDateField control={fields.periodChosen} {...bounds} />
      </Specimen>
    </>
  );
}

export default { title: 'Date fields', View: DateFields };
