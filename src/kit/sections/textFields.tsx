/*
 * Shows text and number inputs in their various forms: empty, filled, optional, multi-line,
 * disabled, secret, masked and failing. A set of controls is created once and each is bound to one
 * field. The amount control also joins a small form group, which the button at the end works with.
 */
import { useState } from 'react';
import { AmountFormField } from '../../ui/fields/AmountFormField.tsx';
import { DecimalInputField } from '../../ui/fields/DecimalInputField.tsx';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import { ValidatedActionButton } from '../../ui/fields/ValidatedActionButton.tsx';
import { FormControlGroup } from '../../ui/forms/formControlGroup.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { phoneMask } from '../../ui/forms/phoneMask.ts';
import { FormValidators } from '../../ui/forms/validators.ts';
import { Specimen } from '../SectionPage.tsx';

function createFields() {
  // The settings are spread last, so a field can override the default: `optional` passes
  // `required: false`, the others stay required.
  const text = (settings: ConstructorParameters<typeof FormFieldControl<string>>[0]) =>
    new FormFieldControl<string>({ required: true, ...settings });
  // The account value is held as 26 bare digits, matching its `maxLength`; the mask has 32
  // characters, as it adds six spaces. Its validator returns the message for any input, so the
  // field keeps failing even when edited.
  const fields = {
    empty: text({ label: 'TYTUŁEM', hint: 'Podaj tytuł przelewu', maxLength: 140 }),
    filled: text({ label: 'NAZWA ODBIORCY', value: 'Marek Zieliński', maxLength: 70 }),
    optional: text({ label: 'ADRES ODBIORCY', hint: 'Ulica, miejscowość', required: false }),
    lines: text({ label: 'TREŚĆ', value: 'Dzień dobry,\nproszę o przesłanie wyciągu za grudzień.' }),
    account: text({
      label: 'NUMER RACHUNKU',
      value: '91198000120000004410227731',
      maxLength: 26,
      validators: [() => 'Nieprawidłowy numer rachunku'],
    }),
    phone: text({ label: 'NUMER TELEFONU', hint: '000 000 000' }),
    amount: text({
      label: 'KWOTA',
      hint: 'Podaj kwotę przelewu',
      validators: [FormValidators.min(0, false), FormValidators.amountLimit],
    }),
    disabled: text({ label: 'TYTUŁEM', value: 'Przelew środków' }).setDisabled(true),
    secret: text({ label: 'HASŁO', value: 'tajne' }),
  };
  // Makes the account error visible from the start. `void` marks that nothing waits for the
  // outcome.
  void fields.account.validate();
  return fields;
}

function TextFields() {
  const [fields] = useState(createFields);
  // Wraps the same control that the amount field edits, so typing there reaches the group. The
  // failing account number is not in the group and has no say over the button.
  const [form] = useState(() => new FormControlGroup({ amount: fields.amount }, {}));
  return (
    <>
      <Specimen title="Text">
        <TextInputField control={fields.empty} />
        <TextInputField control={fields.filled} />
        <TextInputField control={fields.optional} />
        <TextInputField control={fields.lines} maxLines={5} />
        <TextInputField control={fields.disabled} />
        <TextInputField control={fields.secret} secret />
      </Specimen>
      <Specimen title="Numbers">
        <DecimalInputField control={fields.account} mask="00 0000 0000 0000 0000 0000 0000" />
        <TextInputField control={fields.phone} mask={phoneMask} keyboard="tel" />
        <AmountFormField control={fields.amount} suffix={<span style={{ paddingRight: 15 }}>PLN</span>} />
        <ValidatedActionButton form={form} label="ZATWIERDŹ" onPress={() => {}} />
      </Specimen>
    </>
  );
}

export default { title: 'Text fields', View: TextFields };
