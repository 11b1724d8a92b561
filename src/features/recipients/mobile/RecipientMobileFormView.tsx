import { DropdownSelectField } from '../../../ui/fields/DropdownSelectField.tsx';
import { TextInputField } from '../../../ui/fields/TextInputField.tsx';
import { AccountSelectField } from '../../accounts/AccountSelectField.tsx';
import { PhoneNumberField } from '../../topUps/PhoneNumberField.tsx';
import { AmountAndCurrency } from '../../transfers/TransferFields.tsx';
import type { RecipientMobileForm } from './recipientMobileForm.ts';

export function RecipientMobileFormView({ form: { controls } }: { form: RecipientMobileForm }) {
  return (
    <>
      <AccountSelectField control={controls.accountId} />
      <TextInputField control={controls.name} />
      <DropdownSelectField control={controls.mobileRechargeOperatorId} />
      <PhoneNumberField control={controls.phoneNumber} />
      <AmountAndCurrency controls={controls} />
    </>
  );
}
