import { Group } from 'react-aria-components/Group';
import { translateText } from '../../core/translate.ts';
import { AppOptionChip } from './AppOptionChip.tsx';
import { type FieldProps, FormInputView } from './FormInputView.tsx';
import css from './chips.module.css';

/** At most one of a few options; a second tap takes the choice back. */
export function ChoiceChipsField<V>(props: FieldProps<V>) {
  return (
    <FormInputView {...props}>
      {({ options, value, disabled }, wiring) => (
        <Group {...wiring} className={css.chips}>
          {options
            .filter((option) => option.label !== null)
            .map((option) => {
              const isSelected = Object.is(option.value, value);
              return (
                <AppOptionChip
                  key={option.label}
                  isSelected={isSelected}
                  isDisabled={disabled}
                  onPress={() => props.control.enter(isSelected ? null : option.value)}
                >
                  {translateText(option.label ?? '')}
                </AppOptionChip>
              );
            })}
        </Group>
      )}
    </FormInputView>
  );
}
