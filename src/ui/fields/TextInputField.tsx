import { type ReactNode, type Ref, useRef } from 'react';
import { Button } from 'react-aria-components/Button';
import { translateText } from '../../core/translate.ts';
import { type InputMask, noMask } from '../forms/inputMask.ts';
import { Icon } from '../icons/Icon.tsx';
import { fittingSize, widthInEms } from '../text/fit.ts';
import { type FieldProps, FormInputView } from './FormInputView.tsx';
import { useGrowingBox } from './useGrowingBox.ts';
import { useTextBox } from './useTextBox.ts';
import box from './fieldBox.module.css';
import css from './TextInputField.module.css';

export interface TextInputFieldProps extends FieldProps<string> {
  /** Stands at the end of an empty box. */
  suffix?: ReactNode;
  keyboard?: 'text' | 'numeric' | 'decimal' | 'tel' | 'email';
  mask?: InputMask;
  /** A box for more than one line grows up to so many. */
  maxLines?: number;
  showClearButton?: boolean;
  showCounter?: boolean;
  /** Hides what is typed. */
  secret?: boolean;
  weight?: 500 | 600;
  onChanged?: (value: string) => void;
}

/** Ems that a character of a number takes on average, blanks included. */
const digitWidth = 0.56;

export function TextInputField(props: TextInputFieldProps) {
  const { control, mask = noMask, maxLines = 1, showClearButton = true, showCounter = true } = props;
  const { text, clear, handlers } = useTextBox(control, mask, props.onChanged);
  const input = useRef<HTMLInputElement & HTMLTextAreaElement>(null);
  useGrowingBox(input, text);

  function clearAndStay(): void {
    clear();
    input.current?.focus();
  }

  return (
    <FormInputView {...props} showCounter={showCounter} captionFocuses>
      {(field, wiring) => {
        const hint = translateText(field.hint ?? '');
        const attributes = {
          ...wiring,
          ...handlers,
          ref: input as Ref<never>,
          className: `${box.hinted} ${css.input}`,
          style: {
            fontWeight: props.weight,
            fontSize: mask === noMask ? undefined : fittingSize(14, text.length * digitWidth),
            '--hint-size': maxLines > 1 ? '14px' : fittingSize(14, widthInEms(hint)),
          },
          value: text,
          placeholder: hint,
          'aria-label': wiring['aria-labelledby'] ? undefined : hint,
          'aria-invalid': field.errors.length > 0,
          'aria-required': field.required,
          disabled: field.disabled,
          maxLength: mask === noMask ? (field.maxLength ?? undefined) : undefined,
          inputMode: props.keyboard,
          enterKeyHint: maxLines > 1 ? undefined : ('done' as const),
          autoCapitalize: 'none',
          autoComplete: 'off',
          spellCheck: false,
        };
        const clearable = showClearButton && text !== '' && !field.disabled;
        return (
          <div
            className={box.outlined}
            data-invalid={field.errors.length > 0 || undefined}
            data-disabled={field.disabled || undefined}
          >
            {maxLines > 1 ? (
              <textarea
                {...attributes}
                rows={1}
                style={{ ...attributes.style, maxHeight: `calc(${maxLines}lh + 28px)` }}
              />
            ) : (
              <span className={css.room}>
                <input {...attributes} type={props.secret ? 'password' : 'text'} />
              </span>
            )}
            {clearable ? <ClearButton onPress={clearAndStay} /> : props.suffix}
          </div>
        );
      }}
    </FormInputView>
  );
}

function ClearButton({ onPress }: { onPress: () => void }) {
  return (
    <Button className={css.clear} aria-label="Wyczyść" preventFocusOnPress onPress={onPress}>
      <Icon name="circle-x" size={20} />
    </Button>
  );
}
