import { useMemo } from 'react';
import { digitMask } from '../forms/inputMask.ts';
import { TextInputField, type TextInputFieldProps } from './TextInputField.tsx';

interface DecimalInputFieldProps extends Omit<TextInputFieldProps, 'mask' | 'keyboard' | 'maxLines'> {
  /** Places of the digits, such as "000 000 000" for a phone number. */
  mask: string;
  /** Digits that a pasted number may have before the others: the country of a phone number. */
  prefix?: string;
}

/** A number that is no amount: of a phone, of an account. */
export function DecimalInputField({ mask, prefix, ...props }: DecimalInputFieldProps) {
  const digits = useMemo(() => digitMask(mask, prefix), [mask, prefix]);
  return <TextInputField {...props} mask={digits} keyboard="numeric" />;
}
