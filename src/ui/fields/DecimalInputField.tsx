import { useMemo } from 'react';
import { digitMask } from '../forms/inputMask.ts';
import { TextInputField, type TextInputFieldProps } from './TextInputField.tsx';

interface DecimalInputFieldProps extends Omit<TextInputFieldProps, 'mask' | 'keyboard' | 'maxLines'> {
  /** Places of the digits, such as "00 0000 0000". */
  mask: string;
}

/** A number that is no amount, such as that of an account. */
export function DecimalInputField({ mask, ...props }: DecimalInputFieldProps) {
  const digits = useMemo(() => digitMask(mask), [mask]);
  return <TextInputField {...props} mask={digits} keyboard="numeric" />;
}
