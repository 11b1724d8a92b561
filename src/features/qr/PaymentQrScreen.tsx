import { useEffect } from 'react';
import { useOnState, useOwnBloc } from '../../core/bloc/hooks.ts';
import { SendFailedState } from '../../core/bloc/sendingBloc.ts';
import { FieldStack } from '../../ui/fields/FieldStack.tsx';
import { FormSubmitButton } from '../../ui/fields/FormSubmitButton.tsx';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import { useControl } from '../../ui/forms/useControl.ts';
import { useNeeded } from '../../ui/gates/useAskAgain.ts';
import { notifyError } from '../../ui/notifications/notify.ts';
import { ErrorContent } from '../../ui/states/ErrorContent.tsx';
import { LoadStateView } from '../../ui/states/LoadStateView.tsx';
import { ModalProgress } from '../../ui/states/ModalProgress.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AccountSelectField } from '../accounts/AccountSelectField.tsx';
import { accountBloc } from '../accounts/accountBloc.ts';
import { AmountAndCurrency } from '../transfers/TransferFields.tsx';
import { PaymentQrBloc, PaymentQrFormBloc } from './paymentQrBloc.ts';
import type { PaymentQrForm } from './paymentQrForm.ts';
import { QrCodeView } from './QrCodeView.tsx';
import css from './PaymentQrScreen.module.css';

/** The customer asks to be paid: whoever scans the code has the transfer filled in. */
export function PaymentQrScreen() {
  const bloc = useOwnBloc(() => new PaymentQrFormBloc());
  useEffect(() => void bloc.load(), [bloc]);
  useNeeded(accountBloc());
  return (
    <LoadStateView bloc={bloc} loading={<ModalProgress busy />} error={() => failure}>
      {(form) => <PaymentQrShareContent form={form} />}
    </LoadStateView>
  );
}

const failure = (
  <ErrorContent
    header="Nie udało się załadować formularza przelewu QR"
    body="Coś poszło nie tak przy ładowaniu formularza przelewu QR. Wróć do ekranu głównego i spróbuj ponownie."
  />
);

function PaymentQrShareContent({ form }: { form: PaymentQrForm }) {
  const sharing = useOwnBloc(() => new PaymentQrBloc());
  useOnState(sharing, (state) => {
    if (state instanceof SendFailedState)
      notifyError(
        'Nie udało się udostępnić kodu QR',
        'Wystąpił problem przy udostępnianiu pliku z kodem QR. Spróbuj ponownie.',
      );
  });
  const { controls } = form;
  useControl(controls.accountId);
  useControl(controls.amount);
  useControl(controls.title);
  return (
    <FieldStack className={css.page}>
      <AppTextLabel text={'Podaj dane do przelewu\ni udostępnij kod QR'} size={18} align="center" />
      <QrCodeView text={form.qrText} />
      <AccountSelectField control={controls.accountId} />
      <AmountAndCurrency controls={controls} />
      <TextInputField control={controls.title} />
      <FormSubmitButton form={form} label="UDOSTĘPNIJ" onSubmit={() => sharing.shareQRCode(form)} />
    </FieldStack>
  );
}
