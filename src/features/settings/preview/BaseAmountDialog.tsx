import { useOwnBloc } from '../../../core/bloc/hooks.ts';
import { AppDialog } from '../../../ui/dialogs/AppDialog.tsx';
import { showDialog } from '../../../ui/dialogs/showDialog.ts';
import { TextInputField } from '../../../ui/fields/TextInputField.tsx';
import { AppTextView } from '../../../ui/text/AppTextView.tsx';
import { baseAmountField, type QuickPreviewSettingsForm } from './quickPreviewSettingsForm.ts';
import css from './BaseAmountDialog.module.css';

/** Asks what counts as 100 per cent. */
export function editBaseAmount(form: QuickPreviewSettingsForm, currency: string): void {
  void showDialog((close) => <BaseAmountDialog form={form} currency={currency} onClose={close} />);
}

interface BaseAmountDialogProps {
  form: QuickPreviewSettingsForm;
  currency: string;
  onClose: () => void;
}

function BaseAmountDialog({ form, currency, onClose }: BaseAmountDialogProps) {
  const amount = useOwnBloc(() => baseAmountField(form.value.balanceMaxAmount));

  async function save(): Promise<void> {
    if (!(await amount.validate())) return;
    form.showPercentage(amount.value);
    onClose();
  }

  return (
    <AppDialog
      title="Edycja kwoty bazowej"
      isDismissable={false}
      actions={[
        { label: 'ANULUJ', onPress: onClose },
        { label: 'ZAPISZ', onPress: save },
      ]}
    >
      <TextInputField control={amount} keyboard="numeric" />
      <AppTextView
        as="p"
        className={css.hint}
        colour="text-2"
        text={`Kwota bazowa, od której będzie liczony udział procentowy dostępnych środków.\nMinimalnie 1000\u00a0${currency}.\nMaksymalnie 10\u00a0000\u00a0000\u00a0${currency}.`}
      />
    </AppDialog>
  );
}
