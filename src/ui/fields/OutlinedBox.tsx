import type { ReactNode } from 'react';
import { Button } from 'react-aria-components/Button';
import type { CheckedModel } from '../forms/formModel.ts';
import type { FieldWiring } from './FormInputView.tsx';
import box from './fieldBox.module.css';
import css from './OutlinedBox.module.css';

interface OutlinedBoxProps {
  field: CheckedModel;
  wiring: FieldWiring;
  /** What stands in the box is a hint, no value. */
  isEmpty: boolean;
  trailing: ReactNode;
  /** Where a tap opens a list; a dialog or a page tells of itself. */
  isListOpen?: boolean;
  onPress: () => void;
  children: ReactNode;
}

/** A field that looks like a text box, but opens something to choose from. */
export function OutlinedBox({
  field,
  wiring,
  isEmpty,
  trailing,
  isListOpen,
  onPress,
  children,
}: OutlinedBoxProps) {
  const valueId = `${wiring.id}-value`;
  return (
    <Button
      className={`${box.outlined} ${css.box}`}
      id={wiring.id}
      aria-labelledby={[wiring['aria-labelledby'], valueId].filter(Boolean).join(' ')}
      aria-describedby={wiring['aria-describedby']}
      aria-haspopup={isListOpen === undefined ? undefined : 'listbox'}
      aria-expanded={isListOpen}
      data-invalid={field.errors.length > 0 || undefined}
      isDisabled={field.disabled}
      onPress={onPress}
    >
      <span id={valueId} className={css.value} data-empty={isEmpty || undefined}>
        {children}
      </span>
      {trailing}
    </Button>
  );
}
