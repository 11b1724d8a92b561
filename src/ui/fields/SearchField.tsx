import { useRef } from 'react';
import type { FormFieldControl } from '../forms/formFieldControl.ts';
import { Icon } from '../icons/Icon.tsx';
import { scrollerOf } from '../lists/nearness.ts';
import { TextInputField } from './TextInputField.tsx';
import css from './SearchField.module.css';

/** Stands over a list that it searches. */
export function SearchField({ control }: { control: FormFieldControl<string> }) {
  const field = useRef<HTMLDivElement>(null);
  return (
    <div ref={field} className={css.field}>
      <TextInputField
        control={control}
        markOptional={false}
        showCounter={false}
        suffix={<Icon name="search" size={18} className={css.icon} />}
        // What is found begins at the top.
        onChanged={() => scrollerOf(field.current!)?.scrollTo({ top: 0 })}
      />
    </div>
  );
}
