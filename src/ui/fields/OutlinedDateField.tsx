import type { Day } from '../../core/dates.ts';
import { translateText } from '../../core/translate.ts';
import { formatDay } from '../format/dates.ts';
import type { DateBounds } from '../forms/dateRange.ts';
import { Icon } from '../icons/Icon.tsx';
import { chooseDate } from './DateDialog.tsx';
import { type FieldProps, FormInputView } from './FormInputView.tsx';
import { OutlinedBox } from './OutlinedBox.tsx';
import box from './fieldBox.module.css';

type OutlinedDateFieldProps = FieldProps<Day> & Required<Pick<DateBounds, 'firstDate' | 'lastDate'>>;

/** A day among other boxes of a form. */
export function OutlinedDateField({ firstDate, lastDate, ...props }: OutlinedDateFieldProps) {
  return (
    <FormInputView {...props} hides>
      {(field, wiring) => (
        <OutlinedBox
          field={field}
          wiring={wiring}
          isEmpty={!field.value}
          trailing={<Icon name="calendar-event" size={25} className={box.icon} />}
          onPress={() => void chooseDate(props.control, { firstDate, lastDate })}
        >
          {field.value ? formatDay(field.value) : translateText(field.label ?? '')}
        </OutlinedBox>
      )}
    </FormInputView>
  );
}
