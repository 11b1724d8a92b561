import { CheckboxField } from '../../../ui/fields/CheckboxField.tsx';
import { ExpandingSection } from '../../../ui/fields/ExpandingSection.tsx';
import { TextInputField } from '../../../ui/fields/TextInputField.tsx';
import { useControl } from '../../../ui/forms/useControl.ts';
import { AmountAndCurrency } from '../../transfers/TransferFields.tsx';
import {
  TaxAccountField,
  TaxIdentifierFields,
  TaxOfficeField,
  TaxSymbolField,
} from '../../transfers/tax/TaxFieldViews.tsx';
import { TaxPeriodView } from '../../transfers/tax/TaxPeriodView.tsx';
import { useLateUser } from '../../transfers/useLateUser.ts';
import { RecipientFields } from '../RecipientFields.tsx';
import type { RecipientUsForm } from './recipientUsForm.ts';

export function RecipientUsFormView({ form: { controls } }: { form: RecipientUsForm }) {
  useLateUser([controls.usPayerName, ({ name }) => name]);
  const isToOffice = useControl(controls.recipientAddKirUs)?.value === true;
  return (
    <>
      <RecipientFields controls={controls} />
      <TextInputField control={controls.usPayerName} />
      <TaxIdentifierFields controls={controls} />
      <TaxSymbolField controls={controls} />
      <TaxAccountField controls={controls} />
      <CheckboxField control={controls.recipientAddKirUs} />
      <ExpandingSection isOpen={isToOffice}>
        <TaxOfficeField controls={controls} />
      </ExpandingSection>
      <TaxPeriodView controls={controls} />
      <TextInputField control={controls.usCommitmentIdentifier} />
      <AmountAndCurrency controls={controls} />
    </>
  );
}
