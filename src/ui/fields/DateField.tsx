import { chooseDate, type DateBounds } from './DateDialog';
import { formatDay } from './dates';
import { FormFieldLabel } from './FormFieldLabel';
import { type FieldProps, FormInputView } from './FormInputView';
import { RaisedBox } from './RaisedBox';

interface DateFieldProps extends FieldProps<Date>, DateBounds {}

/** A day, in a raised box that opens a calendar. */
export function DateField(props: DateFieldProps) {
  return (
    <FormInputView {...props} ownCaption>
      {(field, wiring) => (
        <RaisedBox
          field={field}
          wiring={wiring}
          icon="calendar-event"
          onPress={() => void chooseDate(props.control, props)}
        >
          <FormFieldLabel
            field={field}
            markOptional={props.markOptional}
            id={wiring['aria-labelledby']}
            inBox
          />
          {field.value ? formatDay(field.value) : 'Nie wybrano'}
        </RaisedBox>
      )}
    </FormInputView>
  );
}
