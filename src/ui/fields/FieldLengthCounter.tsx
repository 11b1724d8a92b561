import type { FormFieldModel } from '../forms/formModel.ts';
import css from './FieldLengthCounter.module.css';

/** Typed and allowed characters, where a field has a limit. */
export function FieldLengthCounter({ field }: { field: Pick<FormFieldModel, 'value' | 'maxLength'> }) {
  if (field.maxLength === null) return null;
  const { length } = String(field.value ?? '');
  return (
    <span className={css.counter} aria-hidden="true">
      {length}/{field.maxLength}
    </span>
  );
}
