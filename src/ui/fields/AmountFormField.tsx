import { amountMask } from '../forms/amountMask.ts';
import { TextInputField, type TextInputFieldProps } from './TextInputField.tsx';

type AmountFormFieldProps = Pick<
  TextInputFieldProps,
  'control' | 'labelledBy' | 'suffix' | 'markOptional' | 'note' | 'onChanged' | 'className'
>;

/** An amount of money; its control holds the text without blanks, such as "12345,67". */
export function AmountFormField(props: AmountFormFieldProps) {
  return <TextInputField {...props} mask={amountMask} keyboard="decimal" weight={600} showCounter={false} />;
}
