import { AppDialog } from '../../../ui/dialogs/AppDialog.tsx';
import { showDialog } from '../../../ui/dialogs/showDialog.ts';
import { TextInputField } from '../../../ui/fields/TextInputField.tsx';
import { AppTextView } from '../../../ui/text/AppTextView.tsx';
import type { QuickPreviewSettingsForm } from './quickPreviewSettingsForm.ts';
import css from './BaseAmountDialog.module.css';

/** Asks what counts as 100 per cent. Without "ZAPISZ" it stays as it was. */
export async function editBaseAmount(form: QuickPreviewSettingsForm, currency: string): Promise<void> {
  const { balanceMaxAmount } = form.controls;
  const before = balanceMaxAmount.value;
  const isSaved = await showDialog<boolean>((close) => (
    <BaseAmountDialog form={form} currency={currency} onClose={close} />
  ));
  if (!isSaved) balanceMaxAmount.clearErrors().setValue(before);
}

interface BaseAmountDialogProps {
  form: QuickPreviewSettingsForm;
  currency: string;
  onClose: (isSaved: boolean) => void;
}

function BaseAmountDialog({ form, currency, onClose }: BaseAmountDialogProps) {
  return (
    <AppDialog
      title="Edycja kwoty bazowej"
      isDismissable={false}
      actions={[
        { label: 'ANULUJ', onPress: () => onClose(false) },
        { label: 'ZAPISZ', onPress: async () => (await form.showPercentage()) && onClose(true) },
      ]}
    >
      <TextInputField control={form.controls.balanceMaxAmount} keyboard="numeric" />
      <AppTextView
        as="p"
        className={css.hint}
        colour="text-2"
        text={`Kwota bazowa, od której będzie liczony udział procentowy dostępnych środków.\nMinimalnie 1000\u00a0${currency}.\nMaksymalnie 10\u00a0000\u00a0000\u00a0${currency}.`}
      />
    </AppDialog>
  );
}
