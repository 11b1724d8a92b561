import type { ReactNode } from 'react';
import { Checkbox, type CheckboxProps } from 'react-aria-components/Checkbox';
import { Icon } from '../icons/Icon.tsx';
import css from './AppCheckboxRow.module.css';

interface AppCheckboxRowProps
  extends Pick<CheckboxProps, 'isDisabled' | 'isReadOnly' | 'isInvalid' | 'aria-describedby'> {
  isSelected: boolean;
  onChange: (isSelected: boolean) => void;
  className?: string;
  children: ReactNode;
}

/** A check box and its caption, which is as good to tap as the box. */
export function AppCheckboxRow({ className = '', children, ...state }: AppCheckboxRowProps) {
  return (
    <Checkbox {...state} className={`${css.row} ${className}`}>
      <span className={css.box}>
        {state.isSelected && <Icon name="check" size={16} strokeWidth={2.25} />}
      </span>
      <span className={css.caption}>{children}</span>
    </Checkbox>
  );
}
