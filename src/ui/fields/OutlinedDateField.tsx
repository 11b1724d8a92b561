import { translateText } from '../../core/translate';
import { Icon } from '../icons/Icon';
import { chooseDate, type DateBounds } from './DateDialog';
import { formatDay } from './dates';
import { type FieldProps, FormInputView } from './FormInputView';
import box from './fieldBox.module.css';
import { OutlinedBox } from './OutlinedBox';

type OutlinedDateFieldProps = FieldProps<Date> & Required<Pick<DateBounds, 'firstDate' | 'lastDate'>>;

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
