import { orderTypes } from '../../../models/orders.ts';
import { DropdownSelectField } from '../../../ui/fields/DropdownSelectField.tsx';
import { FieldPair } from '../../../ui/fields/FieldPair.tsx';
import { OptionSelectField } from '../../../ui/fields/OptionSelectField.tsx';
import { SearchableSelectField } from '../../../ui/fields/SearchableSelectField.tsx';
import { TextInputField } from '../../../ui/fields/TextInputField.tsx';
import { ibanMask } from '../../../ui/forms/ibanMask.ts';
import { InfoTextRow } from '../../../ui/text/InfoTextRow.tsx';
import { AccountSelectField } from '../../accounts/AccountSelectField.tsx';
import type { PaymentFieldsProps } from '../../payments/paymentKind.ts';
import { RecipientPickerButton } from '../../recipients/RecipientPickerButton.tsx';
import { RegulationsConsentsBlock } from '../../regulations/RegulationsConsentsBlock.tsx';
import { PhoneNumberField } from '../../topUps/PhoneNumberField.tsx';
import { AmountWithCurrency } from '../TransferFields.tsx';
import { useLateUser } from '../useLateUser.ts';
import { contactNumberOf, contactPersonOf, type PaymentExternalForm } from './paymentExternalForm.ts';
import css from './PaymentExternalFormView.module.css';

export function PaymentExternalFormView({ form, applyRecipient }: PaymentFieldsProps<PaymentExternalForm>) {
  const { controls } = form;
  useLateUser([controls.contactPerson, contactPersonOf], [controls.notifySmsNumber, contactNumberOf]);
  return (
    <>
      <AccountSelectField control={controls.accountId} />
      <InfoTextRow className={css.heading} text="Dane odbiorcy" />
      <RecipientPickerButton orderType={orderTypes.foreign} onChoose={applyRecipient}>
        <TextInputField control={controls.recipientName} />
      </RecipientPickerButton>
      <TextInputField control={controls.recipientNrb} mask={ibanMask} />
      <SearchableSelectField
        control={controls.foreignRecipientCountryId}
        searchText={({ name }) => name ?? ''}
        searchHint="Wybierz"
      />
      <TextInputField control={controls.foreignBic} />
      <TextInputField control={controls.foreignBankName} />
      <InfoTextRow className={css.heading} text="Szczegóły przelewu" />
      <AmountWithCurrency form={form} />
      <TextInputField control={controls.amountInWords} maxLines={3} />
      <TextInputField control={controls.title} />
      <DropdownSelectField control={controls.foreignTransactionCosts} />
      <AccountSelectField control={controls.commissionAccountId} plain />
      <FieldPair>
        <OptionSelectField control={controls.foreignOrderType} icon="category" compact />
        <OptionSelectField control={controls.foreignCurrencyDate} icon="calendar-event" compact />
      </FieldPair>
      <InfoTextRow className={css.heading} text="Dane zleceniodawcy" />
      <TextInputField control={controls.contactPerson} />
      <PhoneNumberField control={controls.notifySmsNumber} />
      <RegulationsConsentsBlock form={form.consents} />
    </>
  );
}
