import { CheckboxField } from '../../../ui/fields/CheckboxField.tsx';
import { DecimalInputField } from '../../../ui/fields/DecimalInputField.tsx';
import { ExpandingSection } from '../../../ui/fields/ExpandingSection.tsx';
import { FieldPair } from '../../../ui/fields/FieldPair.tsx';
import { SplitPaymentOption } from '../../../ui/fields/SplitPaymentOption.tsx';
import { TextInputField } from '../../../ui/fields/TextInputField.tsx';
import { useControl } from '../../../ui/forms/useControl.ts';
import { OrderTypeSelector, TransferTypeField } from '../../transfers/domestic/TransferTypeFields.tsx';
import { AmountAndCurrency } from '../../transfers/TransferFields.tsx';
import { nrbInputMask } from '../../transfers/transferFields.ts';
import { RecipientFields } from '../RecipientFields.tsx';
import type { RecipientInternalForm } from './recipientInternalForm.ts';

export function RecipientInternalFormView({ form }: { form: RecipientInternalForm }) {
  const { controls, data } = form;
  const hasAddress = useControl(controls.recipientAddAddress)?.value === true;
  const isSplit = useControl(controls.splitPaymentAdd)?.value === true;
  useControl(controls.accountId);
  return (
    <>
      <RecipientFields controls={controls} />
      <TextInputField control={controls.recipientName} />
      <CheckboxField control={controls.recipientAddAddress} />
      <ExpandingSection isOpen={hasAddress}>
        <TextInputField control={controls.recipientAddress} />
      </ExpandingSection>
      <DecimalInputField control={controls.recipientNrb} mask={nrbInputMask} />
      <SplitPaymentOption controls={controls} account={form.account} />
      <AmountAndCurrency controls={controls} />
      <ExpandingSection isOpen={!isSplit}>
        <TextInputField control={controls.title} />
      </ExpandingSection>
      <FieldPair>
        <TransferTypeField control={controls.transferType} />
      </FieldPair>
      <OrderTypeSelector control={controls.transferType} settings={data.settings} />
    </>
  );
}
