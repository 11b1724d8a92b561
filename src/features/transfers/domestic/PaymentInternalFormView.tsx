import { orderTypes } from '../../../models/orders.ts';
import { CheckboxField } from '../../../ui/fields/CheckboxField.tsx';
import { DecimalInputField } from '../../../ui/fields/DecimalInputField.tsx';
import { ExpandingSection } from '../../../ui/fields/ExpandingSection.tsx';
import { SplitPaymentOption } from '../../../ui/fields/SplitPaymentOption.tsx';
import { TextInputField } from '../../../ui/fields/TextInputField.tsx';
import { useControl } from '../../../ui/forms/useControl.ts';
import { AccountSelectField } from '../../accounts/AccountSelectField.tsx';
import type { PaymentFieldsProps } from '../../payments/paymentKind.ts';
import { RecipientPickerButton } from '../../recipients/RecipientPickerButton.tsx';
import { RegulationsConsentsBlock } from '../../regulations/RegulationsConsentsBlock.tsx';
import { AmountWithCurrency, CommissionNote, PaymentDateFields } from '../TransferFields.tsx';
import { nrbInputMask } from '../transferFields.ts';
import type { PaymentInternalForm } from './paymentInternalForm.ts';
import { OrderTypeSelector, TransferTypeField } from './TransferTypeFields.tsx';

export function PaymentInternalFormView({ form, applyRecipient }: PaymentFieldsProps<PaymentInternalForm>) {
  const { controls, data } = form;
  const hasAddress = useControl(controls.recipientAddAddress)?.value === true;
  const isSplit = useControl(controls.splitPaymentAdd)?.value === true;
  useControl(controls.accountId);
  return (
    <>
      <AccountSelectField control={controls.accountId} />
      <RecipientPickerButton orderType={orderTypes.domestic} onChoose={applyRecipient}>
        <TextInputField control={controls.recipientName} />
      </RecipientPickerButton>
      <CheckboxField control={controls.recipientAddAddress} />
      <ExpandingSection isOpen={hasAddress}>
        <TextInputField control={controls.recipientAddress} />
      </ExpandingSection>
      <DecimalInputField control={controls.recipientNrb} mask={nrbInputMask} />
      <SplitPaymentOption controls={controls} account={form.account} />
      <AmountWithCurrency form={form} />
      <ExpandingSection isOpen={!isSplit}>
        <TextInputField control={controls.title} />
      </ExpandingSection>
      <PaymentDateFields form={form} beside={<TransferTypeField control={controls.transferType} />} />
      <OrderTypeSelector control={controls.transferType} settings={data.settings} />
      <CommissionNote text={data.settings.psdCommissionInfo} />
      <RegulationsConsentsBlock form={form.consents} />
    </>
  );
}
