/*
 * Lays out the fields of the phone top-up form. It keeps no state of its own: the values live in
 * the controls of the PaymentMobileForm it is given, and the consents are a separate form inside
 * that one.
 */
import { orderTypes } from '../../models/orders.ts';
import { DropdownSelectField } from '../../ui/fields/DropdownSelectField.tsx';
import { AccountSelectField } from '../accounts/AccountSelectField.tsx';
import type { PaymentFieldsProps } from '../payments/paymentKind.ts';
import { RecipientPickerButton } from '../recipients/RecipientPickerButton.tsx';
import { RegulationsConsentsBlock } from '../regulations/RegulationsConsentsBlock.tsx';
import { AmountAndCurrency, CommissionNote } from '../transfers/TransferFields.tsx';
import { PhoneNumberField } from './PhoneNumberField.tsx';
import type { PaymentMobileForm } from './paymentMobileForm.ts';

/**
 * RecipientPickerButton wraps the operator field, and a recipient chosen there goes to
 * applyRecipient, which the caller supplies. This view therefore never writes the fields itself.
 */
export function MobileRechargeFormView({ form, applyRecipient }: PaymentFieldsProps<PaymentMobileForm>) {
  const { controls, consents, data } = form;
  return (
    <>
      <AccountSelectField control={controls.accountId} />
      <RecipientPickerButton orderType={orderTypes.phone} onChoose={applyRecipient}>
        <DropdownSelectField control={controls.mobileRechargeOperatorId} />
      </RecipientPickerButton>
      <PhoneNumberField control={controls.phoneNumber} />
      <AmountAndCurrency controls={controls} />
      <CommissionNote text={data.settings.mobileRechargeInfo} />
      <RegulationsConsentsBlock form={consents} />
    </>
  );
}
