import { Group } from 'react-aria-components/Group';
import { AppOptionChip } from '../../ui/fields/AppOptionChip.tsx';
import { type FieldProps, FormInputView } from '../../ui/fields/FormInputView.tsx';
import { weekdayNames } from '../../ui/format/dates.ts';
import css from '../../ui/fields/chips.module.css';

/** Any days of the week, 1 for Monday to 7 for Sunday, in the order in which they were chosen. */
export function WeekdayChipsField(props: FieldProps<readonly number[]>) {
  const { control } = props;

  function toggle(day: number): void {
    const days = control.value ?? [];
    control.enter(days.includes(day) ? days.filter((other) => other !== day) : [...days, day]);
  }

  return (
    <FormInputView {...props}>
      {({ value, disabled }, wiring) => (
        <Group {...wiring} className={`${css.chips} ${css.days}`}>
          {weekdayNames.map((name, index) => (
            <AppOptionChip
              key={name}
              className={css.day}
              isSelected={value?.includes(index + 1) ?? false}
              isDisabled={disabled}
              onPress={() => toggle(index + 1)}
            >
              {name}
            </AppOptionChip>
          ))}
        </Group>
      )}
    </FormInputView>
  );
}
