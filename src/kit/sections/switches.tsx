/*
 * Shows check boxes and switches when on, off, failed and disabled. The controls are created
 * together, and each is bound to one view, so a toggled value lives in its control and not in
 * React state here.
 */
import { useState } from 'react';
import { CheckboxField } from '../../ui/fields/CheckboxField.tsx';
import { FieldStack } from '../../ui/fields/FieldStack.tsx';
import { LabelledSwitchRow, SwitchField } from '../../ui/fields/SwitchField.tsx';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { Specimen } from '../SectionPage.tsx';

function createFields() {
  const flag = (label: string, value: boolean, required = true) =>
    new FormFieldControl<boolean>({ label, value, required });
  // `setValidators` and `setDisabled` return the control, which is what gets stored. The validator
  // of `failed` gives its message whatever the value, so ticking the box does not satisfy it.
  const fields = {
    off: flag('Dodaj adres', false),
    on: flag('Zapisz odbiorcę', true, false),
    failed: flag('Zapoznałem się z taryfą opłat i prowizji', false).setValidators([
      () => 'Ta zgoda jest wymagana',
    ]),
    disabled: flag('Płatność podzielona', false).setDisabled(true),
    quickPayment: flag('Szybka płatność', true),
    notify: flag('Powiadamiaj o udanych próbach logowania', false),
    fixed: flag('Powiadomienia', true).setDisabled(true),
    bare: flag('Motyw', true),
  };
  // Validated up front, so the error is there before anyone touches the box.
  void fields.failed.validate();
  return fields;
}

function Switches() {
  // The function is passed uncalled, so React runs it only to initialise the state, not on each
  // render.
  const [fields] = useState(createFields);
  return (
    <>
      <Specimen title="Check boxes">
        <FieldStack>
          <CheckboxField control={fields.off} />
          <CheckboxField control={fields.on} />
          <CheckboxField control={fields.failed} />
          <CheckboxField control={fields.disabled} />
        </FieldStack>
      </Specimen>
      <Specimen title="Switches">
        <LabelledSwitchRow
          control={fields.quickPayment}
          description="Płacisz bez potwierdzania kodem PIN do wybranej kwoty."
        />
        <LabelledSwitchRow control={fields.notify} />
        <LabelledSwitchRow control={fields.fixed} />
        <SwitchField control={fields.bare} />
      </Specimen>
    </>
  );
}

export default { title: 'Check boxes and switches', View: Switches };
