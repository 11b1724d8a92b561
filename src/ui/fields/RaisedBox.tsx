import type { ReactNode } from 'react';
import { Button } from 'react-aria-components/Button';
import type { CheckedModel } from '../forms/formModel.ts';
import { Icon, type IconName } from '../icons/Icon.tsx';
import { FormFieldLabel } from './FormFieldLabel.tsx';
import type { FieldWiring } from './FormInputView.tsx';
import surface from '../layout/raised.module.css';
import css from './RaisedBox.module.css';

interface RaisedBoxProps {
  field: CheckedModel;
  wiring: FieldWiring;
  icon?: IconName;
  trailing?: ReactNode;
  /** The caption stands in the box, over what is chosen. */
  caption?: { markOptional?: boolean } | false;
  onPress: () => void;
  children: ReactNode;
}

/** A field that opens something: raised over the page, with what is chosen in it. */
export function RaisedBox({ field, wiring, icon, trailing, caption, onPress, children }: RaisedBoxProps) {
  const contentId = `${wiring.id}-content`;
  return (
    <Button
      className={`${surface.raised} ${css.box}`}
      id={wiring.id}
      aria-labelledby={[!caption && wiring['aria-labelledby'], contentId].filter(Boolean).join(' ')}
      aria-describedby={wiring['aria-describedby']}
      data-invalid={field.errors.length > 0 || undefined}
      isDisabled={field.disabled}
      onPress={onPress}
    >
      {icon && <Icon name={icon} size={30} className={css.icon} />}
      <span id={contentId} className={css.content}>
        {caption && <FormFieldLabel field={field} {...caption} inBox />}
        {children}
      </span>
      {trailing}
    </Button>
  );
}
