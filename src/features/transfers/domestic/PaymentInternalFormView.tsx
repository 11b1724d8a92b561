import type { BankParameters } from '../../../models/bankSettings.ts';
import { transferTypeOptions } from '../../../models/transferTypes.ts';
import { CheckboxField } from '../../../ui/fields/CheckboxField.tsx';
import { DecimalInputField } from '../../../ui/fields/DecimalInputField.tsx';
import { ExpandingSection } from '../../../ui/fields/ExpandingSection.tsx';
import { OptionSelectField } from '../../../ui/fields/OptionSelectField.tsx';
import { SplitPaymentOption } from '../../../ui/fields/SplitPaymentOption.tsx';
import { TextInputField } from '../../../ui/fields/TextInputField.tsx';
import { useControl } from '../../../ui/forms/useControl.ts';
import { AppTextLabel } from '../../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../../ui/text/AppTextView.tsx';
import { AccountSelectField } from '../../accounts/AccountSelectField.tsx';
import { RegulationsConsentsBlock } from '../../regulations/RegulationsConsentsBlock.tsx';
import { AmountWithCurrency, CommissionNote, PaymentDateFields } from '../TransferFields.tsx';
import type { PaymentInternalForm } from './paymentInternalForm.ts';
import css from './PaymentInternalFormView.module.css';

export const nrbInputMask = '00 0000 0000 0000 0000 0000 0000';

export function PaymentInternalFormView({ form }: { form: PaymentInternalForm }) {
  const { controls, data } = form;
  const hasAddress = useControl(controls.recipientAddAddress)?.value === true;
  const isSplit = useControl(controls.splitPaymentAdd)?.value === true;
  const type = useControl(controls.transferType)?.value ?? null;
  useControl(controls.accountId);
  return (
    <>
      <AccountSelectField control={controls.accountId} />
      <TextInputField control={controls.recipientName} />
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
      <PaymentDateFields
        form={form}
        beside={
          <OptionSelectField control={controls.transferType} icon="send" compact drawOption={drawType} />
        }
      />
      <OrderTypeSelector type={type} settings={data.settings} />
      <RegulationsConsentsBlock form={form.consents} />
    </>
  );
}

function drawType(code: string) {
  const type = transferTypeOptions.find((option) => option.code === code);
  return (
    <span className={css.type}>
      <AppTextLabel text={type?.label} font="heading" />
      <AppTextView text={type?.description} font="heading" />
    </span>
  );
}

/** What the chosen way of the money means, and what the bank says about fees. */
function OrderTypeSelector({ type, settings }: { type: string | null; settings: BankParameters }) {
  const { sorbnetTimeStart, sorbnetTimeEnd, bluecashOperatorName, bluecashOperatorAddress } = settings;
  const about: Record<string, string> = {
    S: `Szybki przelew zewnętrzny realizowany przez Bank w godz. ${sorbnetTimeStart}-${sorbnetTimeEnd}, który trafia na rachunek Banku odbiorcy w czasie rzeczywistym.`,
    B: `Operatorem systemu jest ${bluecashOperatorName} ${bluecashOperatorAddress}`,
  };
  return (
    <>
      <CommissionNote text={about[type ?? ''] ?? null} />
      <CommissionNote text={settings.psdCommissionInfo} />
    </>
  );
}
