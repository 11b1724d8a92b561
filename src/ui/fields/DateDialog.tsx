import { type CalendarDate, parseDate, setLocalTimeZone } from '@internationalized/date';
import { type ComponentProps, useState } from 'react';
import {
  Button,
  Calendar,
  CalendarCell,
  CalendarGrid,
  CalendarGridBody,
  CalendarGridHeader,
  CalendarHeaderCell,
  CalendarMonthPicker,
  CalendarYearPicker,
} from 'react-aria-components/Calendar';
import { I18nProvider } from 'react-aria-components/I18nProvider';
import { bankZone, type Day, dayFromToday } from '../../core/dates.ts';
import { translate } from '../../core/translate.ts';
import { AppDialog } from '../dialogs/AppDialog.tsx';
import { showDialog } from '../dialogs/showDialog.ts';
import type { DateBounds } from '../forms/dateRange.ts';
import type { FormFieldControl } from '../forms/formFieldControl.ts';
import { Icon } from '../icons/Icon.tsx';
import css from './DateDialog.module.css';

// The calendar marks the same today as the forms begin with.
setLocalTimeZone(bankZone);

/** Lets the customer pick the day of a field; leaving the calendar changes nothing. */
export async function chooseDate(control: FormFieldControl<Day>, bounds: DateBounds): Promise<void> {
  if (control.isLocked) return;
  const date = await showDialog<Day>((close) => (
    <DateDialog {...bounds} value={control.value} onClose={close} />
  ));
  if (date) control.setValue(date).clearErrors();
}

interface DateDialogProps extends DateBounds {
  value: Day | null;
  onClose: (date?: Day) => void;
}

/** A month to choose a day from, in Polish: weeks begin on Monday. */
function DateDialog({ value, onClose, ...bounds }: DateDialogProps) {
  const start = parseDate(bounds.initialDate ?? dayFromToday());
  const first = bounds.firstDate ? parseDate(bounds.firstDate) : start.subtract({ days: 365 });
  const last = bounds.lastDate ? parseDate(bounds.lastDate) : start.add({ days: 365 });
  const [chosen, setChosen] = useState(() => within(value ? parseDate(value) : start, first, last));

  return (
    <I18nProvider locale="pl-PL">
      <AppDialog
        title={translate('datepicker_helpText')}
        actions={[
          { label: translate('datepicker_cancelText'), onPress: () => onClose() },
          { label: translate('datepicker_confirmText'), onPress: () => onClose(chosen.toString()) },
        ]}
        wide
      >
        <Calendar
          className={css.calendar}
          aria-label={translate('datepicker_fieldLabelText')}
          value={chosen}
          onChange={setChosen}
          minValue={first}
          maxValue={last}
          autoFocus
        >
          <header className={css.header}>
            <Button slot="previous" className={css.step} aria-label="Poprzedni miesiąc">
              <Icon name="chevron-left" size={16} />
            </Button>
            <CalendarMonthPicker format="long">
              {(picker) => <HeaderSelect {...picker} />}
            </CalendarMonthPicker>
            <CalendarYearPicker>{(picker) => <HeaderSelect {...picker} />}</CalendarYearPicker>
            <Button slot="next" className={css.step} aria-label="Następny miesiąc">
              <Icon name="chevron-right" size={16} />
            </Button>
          </header>
          <CalendarGrid className={css.grid} weekdayStyle="short">
            <CalendarGridHeader>
              {(day) => (
                <CalendarHeaderCell className={css.weekday}>
                  {day.replace('niedz', 'nd').replace('.', '')}
                </CalendarHeaderCell>
              )}
            </CalendarGridHeader>
            <CalendarGridBody>{(date) => <CalendarCell className={css.day} date={date} />}</CalendarGridBody>
          </CalendarGrid>
        </Calendar>
      </AppDialog>
    </I18nProvider>
  );
}

function within(date: CalendarDate, first: CalendarDate, last: CalendarDate): CalendarDate {
  if (date.compare(first) < 0) return first;
  return date.compare(last) > 0 ? last : date;
}

type Picker = Parameters<ComponentProps<typeof CalendarMonthPicker>['children']>[0];

/** The phone's own list: months and years are short texts that need no drawing of ours. */
function HeaderSelect({ items, value, onChange, 'aria-label': label }: Picker) {
  return (
    <span className={css.select}>
      <select aria-label={label} value={value} onChange={(event) => onChange(Number(event.target.value))}>
        {items.map(({ id, formatted }) => (
          <option key={id} value={id}>
            {formatted}
          </option>
        ))}
      </select>
      <Icon name="chevron-down" size={10} className={css.arrow} />
    </span>
  );
}
