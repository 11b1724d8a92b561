import type { BankParameters } from '../../../models/bankSettings.ts';
import { transferTypeOf } from '../../../models/transferTypes.ts';
import { OptionSelectField } from '../../../ui/fields/OptionSelectField.tsx';
import type { FormFieldControl } from '../../../ui/forms/formFieldControl.ts';
import { useControl } from '../../../ui/forms/useControl.ts';
import { AppTextLabel } from '../../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../../ui/text/AppTextView.tsx';
import { CommissionNote } from '../TransferFields.tsx';
import css from './TransferTypeFields.module.css';

interface TransferTypeProps {
  control: FormFieldControl<string>;
}

/** Which way the money takes. */
export const TransferTypeField = ({ control }: TransferTypeProps) => (
  <OptionSelectField control={control} icon="send" compact drawOption={drawType} />
);

function drawType(code: string) {
  const type = transferTypeOf(code);
  return (
    <span className={css.type}>
      <AppTextLabel text={type?.name} font="heading" />
      <AppTextView text={type?.description} font="heading" />
    </span>
  );
}

/** What the chosen way means. */
export function OrderTypeSelector({ control, settings }: TransferTypeProps & { settings: BankParameters }) {
  const type = useControl(control)?.value;
  const { sorbnetTimeStart, sorbnetTimeEnd, bluecashOperatorName, bluecashOperatorAddress } = settings;
  // Where the bank does not tell the hour, the sentence is left out.
  const about: Record<string, string | null> = {
    S:
      sorbnetTimeStart &&
      sorbnetTimeEnd &&
      `Szybki przelew zewnętrzny realizowany przez Bank w godz. ${sorbnetTimeStart}-${sorbnetTimeEnd}, który trafia na rachunek Banku odbiorcy w czasie rzeczywistym.`,
    B:
      bluecashOperatorName &&
      `Operatorem systemu jest ${bluecashOperatorName} ${bluecashOperatorAddress ?? ''}`,
  };
  return <CommissionNote text={about[type ?? ''] ?? null} />;
}
