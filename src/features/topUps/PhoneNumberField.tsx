import { DecimalInputField } from '../../ui/fields/DecimalInputField.tsx';
import type { FormFieldControl } from '../../ui/forms/formFieldControl.ts';

/** Nine digits; people also paste them with the country. */
export function PhoneNumberField({ control }: { control: FormFieldControl<string> }) {
  return <DecimalInputField control={control} mask="000 000 000" prefix="48" />;
}
