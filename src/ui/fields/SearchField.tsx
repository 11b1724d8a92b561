import type { FormFieldControl } from '../forms/formFieldControl.ts';
import { Icon } from '../icons/Icon.tsx';
import { TextInputField } from './TextInputField.tsx';
import css from './SearchField.module.css';

/** Stands over a list that it searches. */
export function SearchField({ control }: { control: FormFieldControl<string> }) {
  return (
    <TextInputField
      className={css.field}
      control={control}
      markOptional={false}
      showCounter={false}
      suffix={<Icon name="search" size={18} className={css.icon} />}
    />
  );
}
