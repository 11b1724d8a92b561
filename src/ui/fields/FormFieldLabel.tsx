import { translate, translateText } from '../../core/translate.ts';
import { typeset } from '../format/texts.ts';
import type { CheckedModel, FormMemberModel } from '../forms/formModel.ts';
import { fittingSize, widthInEms } from '../text/fit.ts';
import css from './FormFieldLabel.module.css';

export function captionOf(field: FormMemberModel, markOptional: boolean): string {
  const label = typeset(translateText(field.label ?? ''));
  return markOptional && !field.required ? `${label} (${translate('validator_optional')})` : label;
}

interface FormFieldLabelProps {
  field: CheckedModel;
  markOptional?: boolean;
  id?: string;
  /** The text box that a tap on the caption leads into. */
  htmlFor?: string;
  /** Stands inside the field's box, in one line. */
  inBox?: boolean;
}

/** The caption of a field; it turns red together with the field's frame. */
export function FormFieldLabel({ field, markOptional = true, id, htmlFor, inBox }: FormFieldLabelProps) {
  if (!translateText(field.label ?? '')) return null;
  const Tag = htmlFor ? 'label' : 'span';
  const caption = captionOf(field, markOptional);
  return (
    <Tag
      id={id}
      htmlFor={htmlFor}
      className={`${css.label} ${inBox ? css.inBox : ''}`}
      style={inBox ? { fontSize: fittingSize(12, widthInEms(caption)) } : undefined}
      data-invalid={field.errors.length > 0 || undefined}
    >
      {caption}
    </Tag>
  );
}

interface FormFieldCaptionProps {
  group: FormMemberModel | null;
  markOptional?: boolean;
  id?: string;
}

/** The caption of several fields that belong together. */
export function FormFieldCaption({ group, markOptional = true, id }: FormFieldCaptionProps) {
  if (!group || !translateText(group.label ?? '')) return null;
  return (
    <span id={id} className={css.label}>
      {captionOf(group, markOptional)}
    </span>
  );
}
