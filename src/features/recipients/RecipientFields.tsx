import { CheckboxField } from '../../ui/fields/CheckboxField.tsx';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import type { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { AccountSelectField } from '../accounts/AccountSelectField.tsx';
import type { recipientFields } from './recipientFields.ts';

interface RecipientFieldsProps {
  controls: ReturnType<typeof recipientFields> & { readonly accountId: FormFieldControl<number> };
}

/** What every form of a recipient begins with: who pays him, and what the customer calls him. */
export function RecipientFields({ controls }: RecipientFieldsProps) {
  return (
    <>
      <AccountSelectField control={controls.accountId} />
      <CheckboxField control={controls.saveAccountId} />
      <TextInputField control={controls.name} />
      <CheckboxField control={controls.favorite} />
    </>
  );
}
