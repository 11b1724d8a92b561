import { Radio, RadioGroup } from 'react-aria-components/RadioGroup';
import { translateText } from '../../core/translate.ts';
import { typeset } from '../format/texts.ts';
import { type FieldProps, FormInputView } from './FormInputView.tsx';
import { indexOfValue } from './OptionMenu.tsx';
import css from './RadioOptionGroup.module.css';

/** All options under one another, of which one is chosen. */
export function RadioOptionGroup<V>(props: FieldProps<V>) {
  return (
    <FormInputView {...props}>
      {({ options, value, disabled, errors }, wiring) => (
        <RadioGroup
          {...wiring}
          value={String(indexOfValue(options, value))}
          isDisabled={disabled}
          isInvalid={errors.length > 0}
          onChange={(index) => props.control.enter(options[Number(index)]!.value)}
        >
          {options.map(
            ({ label }, index) =>
              label !== null && (
                // biome-ignore lint/suspicious/noArrayIndexKey: values of options are of any kind
                <Radio key={index} value={String(index)} className={css.option}>
                  <span className={css.mark} />
                  {typeset(translateText(label))}
                </Radio>
              ),
          )}
        </RadioGroup>
      )}
    </FormInputView>
  );
}
