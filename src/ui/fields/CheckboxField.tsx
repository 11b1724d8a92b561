import { translateText } from '../../core/translate.ts';
import { InfoTooltipIcon } from '../marks/InfoTooltipIcon.tsx';
import { AppCheckboxRow } from './AppCheckboxRow.tsx';
import { captionOf } from './FormFieldLabel.tsx';
import { type FieldProps, FormInputView } from './FormInputView.tsx';
import css from './CheckboxField.module.css';

/** Yes or no, with its caption beside the box. */
export function CheckboxField(props: FieldProps<boolean>) {
  const { control, markOptional = true } = props;
  return (
    <FormInputView {...props} ownCaption isRow>
      {(field, wiring) => {
        const hint = translateText(field.hint ?? '');
        return (
          <div className={css.row}>
            <AppCheckboxRow
              isSelected={field.value === true}
              isDisabled={field.disabled}
              isInvalid={field.errors.length > 0}
              aria-describedby={wiring['aria-describedby']}
              onChange={(value) => control.enter(value)}
            >
              {captionOf(field, markOptional)}
            </AppCheckboxRow>
            {hint && <InfoTooltipIcon message={hint} colour="text-2" />}
          </div>
        );
      }}
    </FormInputView>
  );
}
