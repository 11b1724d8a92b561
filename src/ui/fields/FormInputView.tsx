import { type ReactNode, useId } from 'react';
import { translateText } from '../../core/translate.ts';
import type { FormFieldControl } from '../forms/formFieldControl.ts';
import type { FormFieldModel } from '../forms/formModel.ts';
import { useControl } from '../forms/useControl.ts';
import { FieldLengthCounter } from './FieldLengthCounter.tsx';
import { FieldNoteText } from './FieldNoteText.tsx';
import { FormFieldErrorText } from './FormFieldErrorText.tsx';
import { FormFieldLabel } from './FormFieldLabel.tsx';
import css from './FormInputView.module.css';

/** Ties a control to its caption, its note and its error for those who cannot see them side by side. */
export interface FieldWiring {
  readonly id: string;
  readonly 'aria-labelledby': string | undefined;
  readonly 'aria-describedby': string | undefined;
}

/** What every input view takes. */
export interface FieldProps<V> {
  control: FormFieldControl<V>;
  /** Says beside the caption that the field may stay empty. */
  markOptional?: boolean;
  /** What names a field without a caption of its own. */
  labelledBy?: string;
  /** A remark under the field. */
  note?: string | null;
  className?: string;
}

interface FormInputViewProps<V> extends FieldProps<V> {
  /** The view shows the caption itself, inside its box. */
  ownCaption?: boolean;
  /** A row to tap, higher than what is drawn in it. */
  isRow?: boolean;
  /** The caption of a text box leads into it. */
  captionFocuses?: boolean;
  showCounter?: boolean;
  /** Some views disappear while their field is not enabled. */
  hides?: boolean;
  children: (field: FormFieldModel<V>, wiring: FieldWiring) => ReactNode;
}

/** The frame of every input view: caption, field, note, counter and error line. */
export function FormInputView<V>(props: FormInputViewProps<V>) {
  const {
    control,
    markOptional = true,
    ownCaption,
    isRow,
    captionFocuses,
    showCounter,
    hides,
    note,
    children,
  } = props;
  const field = useControl(control);
  const id = useId();
  if (!field || (hides && !field.enabled)) return null;

  const labelId = `${id}-label`;
  const errorId = `${id}-error`;
  const noteId = `${id}-note`;
  const error = field.errors[0];
  const described = [error !== undefined && errorId, note && noteId].filter(Boolean).join(' ');
  const wiring: FieldWiring = {
    id,
    'aria-labelledby': ownCaption || translateText(field.label ?? '') ? labelId : props.labelledBy,
    'aria-describedby': described || undefined,
  };
  return (
    <div
      className={`${css.field} ${props.className ?? ''}`}
      data-field={isRow ? 'row' : 'box'}
      data-field-error={error !== undefined || undefined}
      data-below={error !== undefined || (showCounter && field.maxLength !== null) || undefined}
    >
      {!ownCaption && (
        <FormFieldLabel
          field={field}
          markOptional={markOptional}
          id={labelId}
          htmlFor={captionFocuses ? id : undefined}
        />
      )}
      {children(field, wiring)}
      {note && <FieldNoteText id={noteId} text={note} />}
      <div className={css.below}>
        <FormFieldErrorText id={errorId} text={error} isLeftOut={!control.isTouched} />
        {showCounter && <FieldLengthCounter field={field} />}
      </div>
    </div>
  );
}
