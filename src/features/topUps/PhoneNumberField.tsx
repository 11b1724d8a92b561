import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import type { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { phoneMask } from '../../ui/forms/phoneMask.ts';

/** Nine digits; people also write them with the country, which a counter would count. */
export function PhoneNumberField({ control }: { control: FormFieldControl<string> }) {
  return <TextInputField control={control} mask={phoneMask} keyboard="tel" showCounter={false} />;
}
