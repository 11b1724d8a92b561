import { orderTypes } from '../../../models/orders.ts';
import { CheckboxField } from '../../../ui/fields/CheckboxField.tsx';
import { ExpandingSection } from '../../../ui/fields/ExpandingSection.tsx';
import { FieldStack } from '../../../ui/fields/FieldStack.tsx';
import { TextInputField } from '../../../ui/fields/TextInputField.tsx';
import { useControl } from '../../../ui/forms/useControl.ts';
import { AccountSelectField } from '../../accounts/AccountSelectField.tsx';
import type { PaymentFieldsProps } from '../../payments/paymentKind.ts';
import { RecipientPickerButton } from '../../recipients/RecipientPickerButton.tsx';
import { AmountWithCurrency, CommissionNote, PaymentDateFields } from '../TransferFields.tsx';
import { useLateUser } from '../useLateUser.ts';
import type { PaymentUsForm } from './paymentUsForm.ts';
import { TaxAccountField, TaxIdentifierFields, TaxOfficeField, TaxSymbolField } from './TaxFieldViews.tsx';
import { TaxPeriodView } from './TaxPeriodView.tsx';

export function PaymentUsFormView({ form, applyRecipient }: PaymentFieldsProps<PaymentUsForm>) {
  const { controls, data } = form;
  useLateUser([controls.usPayerName, ({ name }) => name]);
  const hasOwnAccount = useControl(controls.usFormSymbol)?.value?.irpAllowed === true;
  const isToOffice = useControl(controls.recipientAddKirUs)?.value === true;
  return (
    <>
      <AccountSelectField control={controls.accountId} />
      <RecipientPickerButton orderType={orderTypes.tax} onChoose={applyRecipient}>
        <TextInputField control={controls.usPayerName} />
      </RecipientPickerButton>
      <TaxIdentifierFields controls={controls} />
      <TaxSymbolField controls={controls} />
      <ExpandingSection isOpen={hasOwnAccount}>
        <FieldStack>
          <TaxAccountField controls={controls} />
          <CheckboxField control={controls.recipientAddKirUs} />
        </FieldStack>
      </ExpandingSection>
      <ExpandingSection isOpen={isToOffice}>
        <TaxOfficeField controls={controls} />
      </ExpandingSection>
      <TaxPeriodView controls={controls} />
      <TextInputField control={controls.usCommitmentIdentifier} />
      <AmountWithCurrency form={form} />
      <PaymentDateFields form={form} />
      <CommissionNote text={data.settings.psdCommissionInfo} />
    </>
  );
}
