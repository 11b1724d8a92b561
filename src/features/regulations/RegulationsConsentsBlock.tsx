import { FieldStack } from '../../ui/fields/FieldStack.tsx';
import { useControl } from '../../ui/forms/useControl.ts';
import { ConsentCheckboxField } from './ConsentCheckboxField.tsx';
import type { ConsentsForm } from './consentsForm.ts';

/** What the customer is asked to accept, if anything. */
export function RegulationsConsentsBlock({ form }: { form: ConsentsForm }) {
  useControl(form);
  if (form.consents.length === 0) return null;
  return (
    <FieldStack>
      {form.consents.map((consent) => (
        <ConsentCheckboxField key={consent.value?.regulation.id} control={consent} />
      ))}
    </FieldStack>
  );
}
