import type { Day } from '../../core/dates.ts';
import { formatDay } from '../format/dates.ts';
import type { DateBounds } from '../forms/dateRange.ts';
import { chooseDate } from './DateDialog.tsx';
import { type FieldProps, FormInputView } from './FormInputView.tsx';
import { RaisedBox } from './RaisedBox.tsx';

interface DateFieldProps extends FieldProps<Day>, DateBounds {}

/** A day, in a raised box that opens a calendar. */
export function DateField(props: DateFieldProps) {
  return (
    <FormInputView {...props} ownCaption>
      {(field, wiring) => (
        <RaisedBox
          field={field}
          wiring={wiring}
          icon="calendar-event"
          caption={{ markOptional: props.markOptional }}
          onPress={() => void chooseDate(props.control, props)}
        >
          {field.value ? formatDay(field.value) : 'Nie wybrano'}
        </RaisedBox>
      )}
    </FormInputView>
  );
}
